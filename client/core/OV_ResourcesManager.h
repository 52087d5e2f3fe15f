#pragma once
#include <string>

#include "engine/engine.h"

// Empty holders of the start-up scenes.
class FrameCounter : public Script {};
class OV_StaticVariables {};
struct SharedAssembylInfo {
    static constexpr const char* Version = "104.4.0";
};

// What outlives every load of the main scene hangs below this object.
class ManagedResources : public Script {
public:
    void started() override { client().keep(object()); }
};

// Makes that object when the main scene is loaded first.
class OV_ResourcesManager : public Script {
public:
    static OV_ResourcesManager* instance() { return sceneSingleton<OV_ResourcesManager>(); }
    void created() override;
    void paused(bool pauseStatus) override;

    std::string ManageResources = "ManagedResources";  // its layout
};

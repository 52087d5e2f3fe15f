#pragma once
#include "engine/engine.h"

// Warns when the signed-in player could not be brought up to date.
class OV_GameManager : public Script {
public:
    static OV_GameManager* instance() { return sceneSingleton<OV_GameManager>(); }
    void enabled() override;
    void onPlayerRefreshFailed(bool val);
};

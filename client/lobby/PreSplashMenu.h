#pragma once
#include <string>

#include "engine/engine.h"

// The first scene: shows nothing and leads on after a second.
class PreSplashMenu : public Script {
public:
    void created() override;
    Routine loadAsync(std::string levelName);
};

#pragma once
#include "engine/engine.h"

class UI_ProgressBar : public Script {
public:
    void SetAmount(float percentage);  // from 0 to 1

    void started() override;

    Ref<Picture> imgProgressBar;
    Ref<SceneObject> objRunning;  // seen while the bar is neither empty nor full
};

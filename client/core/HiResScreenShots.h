#pragma once
#include "engine/engine.h"

// For developers: saves a large picture of the screen among the app's files. Stands in no scene.
class HiResScreenShots : public Script {
public:
    void TakeScreenshot();
    void eachFrame() override;  // the key "k"

    int resWidth = 4096, resHeight = 2232;
};

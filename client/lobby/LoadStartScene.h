#pragma once
#include "engine/engine.h"

// Fills its picture over time, whatever is being loaded.
class LoadStartScene : public Script {
public:
    void started() override;
    Routine RadialProgress(float time);

    int timeToComplete = 3;  // seconds

private:
    Own<Picture> picture_{this};
};

#pragma once
#include "engine/engine.h"

// A drawn chest. It shakes, its lid springs open, and coins fly out.
class TreasureChest : public Script {
public:
    void Open();
    void Close();  // at once

    Ref<SceneObject> lid, inside, shine;
    Refs<SceneObject> coins;
    float delay = 0;  // seconds before it begins to shake

private:
    Routine opens();
    void Throw(SceneObject& coin, int index);
};

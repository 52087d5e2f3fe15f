#pragma once
#include "engine/engine.h"

// What the touch broadcasts tell. The position is one of the screen or of the world, as each broadcast says.
struct TouchInfo {
    Ref<SceneObject> objGame;
    Vec3 touchPos;
    int touchIndex = 0;
};

struct TouchInfo3D {
    Ref<SceneObject> objGame;
    Vec3 touchPos;
    int touchIndex = 0;
};

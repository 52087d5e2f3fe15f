#pragma once
#include "engine/scene/values.h"

// How a body stands in space: where its own right, up and forward point. Up is y.
struct Stance {
    Vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1};
    static Stance of(Vec3 angles);  // in degrees; turned about z first, then x, then y
    Vec3 angles() const;
};

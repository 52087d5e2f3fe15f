#pragma once
#include "engine/physics/stance.h"

// On which side something lies: 0 left, 1 right, 2 neither.
struct MathUtility {
    static int CheckLeftOrRight(Vec3 place, const Stance&, Vec3 targetPoint);
    static int CheckLeftOrRight(Vec3 forward, Vec3 targetDirection, Vec3 up);
    // Along two ways at once: the sum of their directions (1) where both lead the same way, else the difference (0).
    static int CheckLeftOrRight(const Stance& current, const Stance& target, Vec3& result);
    static float CheckLeftOrRight(Vec2 a, Vec2 b);
};

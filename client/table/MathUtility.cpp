/*
 * Tells sides by the sign of one number: a sideways coordinate or a cross product.
 */
#include "client/table/MathUtility.h"

static int sideOf(float value) { return value < 0 ? 0 : value > 0 ? 1 : 2; }

int MathUtility::CheckLeftOrRight(Vec3 place, const Stance& stance, Vec3 targetPoint) {
    return sideOf(stance.from(targetPoint - place).x);
}

int MathUtility::CheckLeftOrRight(Vec3 forward, Vec3 targetDirection, Vec3 up) {
    // Forward (0, 0, 1) and target (1, 0, 0) cross to (0, 1, 0); with up (0, 1, 0) that gives 1,
    // right.
    return sideOf(dot(cross(forward, targetDirection), up));
}

int MathUtility::CheckLeftOrRight(const Stance& current, const Stance& target, Vec3& result) {
    // Directions at right angles give 0 and count as not together.
    const bool together = dot(current.forward, target.forward) > 0;
    result = together ? current.forward + target.forward : current.forward - target.forward;
    return together;
}

float MathUtility::CheckLeftOrRight(Vec2 a, Vec2 b) { return static_cast<float>(sideOf(a.y * b.x - a.x * b.y)); }

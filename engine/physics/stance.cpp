/*
 * Turns angles in degrees, or a direction to look in, into the three axes of a stance, and a
 * stance back into angles.
 */
#include "engine/physics/stance.h"

#include <cmath>
#include <numbers>

static constexpr float degree = std::numbers::pi_v<float> / 180;

Stance Stance::of(Vec3 angles) {
    const float sx = std::sin(angles.x * degree), cx = std::cos(angles.x * degree);
    const float sy = std::sin(angles.y * degree), cy = std::cos(angles.y * degree);
    const float sz = std::sin(angles.z * degree), cz = std::cos(angles.z * degree);
    return {{cy * cz + sy * sx * sz, cx * sz, cy * sx * sz - sy * cz},
            {sy * sx * cz - cy * sz, cx * cz, sy * sz + cy * sx * cz},
            {sy * cx, -sx, cy * cx}};
}

Stance Stance::facing(Vec3 direction) {
    const Vec3 forward = unit(direction);
    // Straight up or down the cross product has no length to divide by, so a fixed right is taken.
    // The direction itself must not be zero.
    const Vec3 aside = std::abs(forward.y) > 0.9999f ? Vec3(1, 0, 0) : unit(cross({0, 1, 0}, forward));
    return {aside, cross(forward, aside), forward};
}

Vec3 Stance::angles() const {
    // Looking straight up or down, a turn about z is one about y.
    if (std::abs(forward.y) > 0.99999f)
        return {std::copysign(90.f, -forward.y), std::atan2(-right.z, right.x) / degree, 0};
    // The angle about x comes out between -90 and 90, so {100, 0, 0} returns as 80 with half a
    // turn about both y and z: other angles, the same stance.
    return {std::asin(-forward.y) / degree, std::atan2(forward.x, forward.z) / degree,
            std::atan2(right.y, up.y) / degree};
}

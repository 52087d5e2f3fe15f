#pragma once
#include <cmath>

#include "engine/scene/values.h"

inline float dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline Vec3 cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
inline float length(Vec3 v) { return std::sqrt(dot(v, v)); }
inline Vec3 unit(Vec3 v) { return v * (1 / length(v)); }

// How a body stands in space: where its own right, up and forward point. Up is y.
struct Stance {
    Vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1};
    bool operator==(const Stance&) const = default;
    static Stance of(Vec3 angles);  // in degrees; turned about z first, then x, then y
    static Stance facing(Vec3 direction);
    Vec3 angles() const;

    Vec3 from(Vec3 v) const {
        return {dot(v, right), dot(v, up), dot(v, forward)};
    }                                                                         // a direction in space, as it sees it
    Vec3 to(Vec3 v) const { return right * v.x + up * v.y + forward * v.z; }  // and back
};

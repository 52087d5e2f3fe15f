#pragma once
#include "engine/physics/stance.h"

// From where a piece of space is seen, and how large. Places on the screen count from the middle of the view.
struct Eye {
    Vec3 place, target;
    float zoom = 1000;  // units of the screen for a thing as wide as it is far away

    Stance view() const { return Stance::facing(target - place); }
    Vec2 seen(Vec3 p) const {
        const Vec3 v = view().from(p - place);
        return Vec2{v.x, v.y} * (zoom / v.z);
    }
    float scale(Vec3 p) const { return zoom / view().from(p - place).z; }  // units of the screen for one of space
    Vec3 at(Vec2 seen, float depth) const { return place + view().to(Vec3(seen.x / zoom, seen.y / zoom, 1) * depth); }
};

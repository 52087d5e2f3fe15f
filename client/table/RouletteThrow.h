#pragma once
#include <cstdint>
#include <vector>

#include "engine/scene/values.h"

// A ball on its way through the turning wheel into a pocket. All of it is worked out before anybody sees it: what it
// wins is owed as it is thrown.
struct RouletteThrow {
    RouletteThrow() = default;
    // `angle`: of the rotor before it turns. The same chance gives the same throw.
    RouletteThrow(Vec3 from, float angle, std::uint64_t chance);

    Vec3 ballAt(float seconds) const;
    float length() const;  // in seconds, until the ball lies

    float turn = 0, time = 0;  // of the wheel: degrees, seconds
    float dropAmount = 0;      // so much of the turn is left when the ball may fall
    int num = -1;              // that it brings

private:
    std::vector<Vec3> path;
};

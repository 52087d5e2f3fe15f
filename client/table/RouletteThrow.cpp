/*
 * Works out a complete throw in advance. Draws from the seeded generator set the wheel's turn and
 * the ball's push, then the physics runs in steps of 1/120 second and records the ball's position
 * after each. The pocket at the end gives num, and ballAt plays the recording back at whatever
 * frame rate.
 */
#include "client/table/RouletteThrow.h"

#include <algorithm>
#include <random>

#include "engine/drawing/wheel.h"
#include "engine/physics/WheelSpace.h"
#include "engine/time/tween.h"

static constexpr float steps = 120;  // a second

RouletteThrow::RouletteThrow(Vec3 from, float angle, std::uint64_t chance) : path{from} {
    std::mt19937_64 random(chance);
    const auto draw = [&](float least, float most) { return std::uniform_real_distribution(least, most)(random); };
    turn = draw(2500, 4000);
    time = draw(10, 12);
    dropAmount = draw(600, 900);

    WheelSpace space;
    space.place(from);
    space.push({0, 0, draw(18, 22)});  // against the turn of the wheel
    // The degrees still to turn, on the same outQuint curve as the tween in RouletteWheel::Throw.
    // If the two differed, the recorded ball would not fit the wheel on the screen.
    const auto left = [&](float at) { return turn * (1 - eased(Ease::outQuint, std::min(at / time, 1.f))); };
    const auto roll = [&](float until) {
        while (length() < until) {
            const float before = left(length()), after = left(length() + 1 / steps);
            space.border(before >= dropAmount);
            space.centre(before > 0);
            space.run(1 / steps, angle + turn - before, angle + turn - after);
            path.push_back(space.position());
        }
    };
    roll(time + 0.5f);
    // A small random push frees it, followed by another half second of rolling, until a pocket
    // holds it. The pushes use the same generator, so the throw stays repeatable.
    while (space.pocket() < 0) {  // it lies between two of them
        space.push({draw(-2, 2), 0.5f, draw(-2, 2)});
        roll(length() + 0.5f);
    }
    num = wheelNumbers[space.pocket()];
}

// The path starts with the point before the first step, so 121 points make one second.
float RouletteThrow::length() const { return float(path.size() - 1) / steps; }

Vec3 RouletteThrow::ballAt(float seconds) const {
    // At 0.0125 seconds step is 1.5, halfway between points 1 and 2. Times past the end give the
    // last point.
    const float step = std::min(seconds, length()) * steps;
    const auto before = std::size_t(step), after = std::min(before + 1, path.size() - 1);
    return path[before] + (path[after] - path[before]) * (step - float(before));
}

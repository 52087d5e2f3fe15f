#pragma once
#include <memory>

#include "engine/physics/stance.h"

// A roulette wheel with its ball: a bowl that stands still, and in it a rotor with pockets. The axis is y; a unit is a
// hand's breadth. Angles turn clockwise as seen from above, from 0 at the far side.
class WheelSpace {
public:
    static constexpr int pockets = 37;
    static constexpr float rim = 4, track = 3.4f, rotor = 2.95f, numbers = 2.5f, hub = 1.95f;  // where each part ends
    static constexpr float studs = 3.2f;                                                       // how far out they stand
    static constexpr float ball = 0.13f;                                                       // half its width
    static float height(float radius);  // of the surface, without the frets between the pockets

    WheelSpace();
    ~WheelSpace();

    void place(Vec3 ball);
    void push(Vec3 speed);
    Vec3 position() const;  // of the ball
    // Two round bodies on the axis: around the first the ball runs in the track, the second keeps it off the hub.
    void border(bool on);
    void centre(bool on);
    // Meanwhile the rotor turns from one angle to the other, in degrees.
    void run(float seconds, float from, float to);
    // The pocket that the ball is in, counted clockwise on the rotor; -1 while it is in none.
    int pocket() const;

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};

#pragma once
#include <memory>

#include "engine/physics/stance.h"

// A square floor between four walls, on which cubes fall, roll and come to rest. The floor's middle is the origin.
class Space {
public:
    explicit Space(float halfWidth);
    ~Space();

    int addCube(float halfWidth, float mass, int layer = 0);
    static void keepApart(int layer, int other);        // cubes of these, added from now on, pass through each other
    void ignore(int cube, int other);                   // these two do so from now on
    void hold(int cube, Vec3 position, const Stance&);  // stays there until it is thrown
    void toss(int cube, Vec3 impulse, Vec3 spin);       // both as impulses
    void run(float seconds);

    Vec3 position(int cube) const;
    Stance stance(int cube) const;
    float speed(int cube) const;

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};

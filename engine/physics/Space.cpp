/*
 * Lets cubes fall and roll in a closed box of planes and tells where they lie. A cube is known by
 * its index, in the order of adding. Calling hold puts it in place and takes it out of the
 * simulation, toss brings it back with a push, and run moves the world on for position, stance and
 * speed to read.
 */
#include "engine/physics/Space.h"

#include "engine/physics/world.h"

static constexpr float gravity = 25;  // for dice as wide as a hand
// Lively enough that a die forgets how it was thrown: with less, some faces come up far more often.
static constexpr float fastestSpin = 35, spring = 0.65f;
static constexpr float stepLength = 1 / 120.f;

struct Space::Inside : World {
    Inside() : World(gravity, spring) {}
    btRigidBody& cube(int i) const { return *cubes.at(static_cast<std::size_t>(i)); }
    std::vector<btRigidBody*> cubes;
};

Space::Space(float halfWidth) : inside_(std::make_unique<Inside>()) {
    inside_->dynamics.getSolverInfo().m_numIterations = 250;
    // The library keeps a plane as a normal and an offset along it: inward {1, 0, 0} with distance
    // 5 gives the plane x = -5, its free side towards the origin.
    const auto wall = [&](btVector3 inward, float distance) {
        inside_->add(std::make_unique<btStaticPlaneShape>(inward, -distance));
    };
    wall({0, 1, 0}, 0);
    for (float side : {-1.f, 1.f}) {
        wall({side, 0, 0}, halfWidth);
        wall({0, 0, side}, halfWidth);
    }
}
Space::~Space() = default;

void Space::keepApart(int layer, int other) { World::keepApart(layer, other); }

int Space::addCube(float halfWidth, float mass, int layer) {
    inside_->cubes.push_back(
        &inside_->add(std::make_unique<btBoxShape>(btVector3(halfWidth, halfWidth, halfWidth)), mass, layer));
    return static_cast<int>(inside_->cubes.size()) - 1;
}

void Space::ignore(int cube, int other) { inside_->cube(cube).setIgnoreCollisionCheck(&inside_->cube(other), true); }

void Space::hold(int cube, Vec3 position, const Stance& s) {
    auto& body = inside_->cube(cube);
    // The matrix is filled row by row, so the three axes become its columns, as stance reads them
    // back.
    const btMatrix3x3 basis(s.right.x, s.up.x, s.forward.x, s.right.y, s.up.y, s.forward.y, s.right.z, s.up.z,
                            s.forward.z);
    body.setWorldTransform(btTransform(basis, to(position)));
    body.setInterpolationWorldTransform(body.getWorldTransform());
    body.setLinearVelocity({0, 0, 0});
    body.setAngularVelocity({0, 0, 0});
    body.forceActivationState(DISABLE_SIMULATION);
}

void Space::toss(int cube, Vec3 impulse, Vec3 spin) {
    auto& body = inside_->cube(cube);
    // Forced, since the plain setter changes nothing while a body's simulation is disabled.
    body.forceActivationState(ACTIVE_TAG);
    body.setDeactivationTime(0);
    body.applyCentralImpulse(to(impulse));
    body.applyTorqueImpulse(to(spin));
    // A cube of mass 1 and half width 0.5 has an inertia of 1/6, so from rest a spin of 7 makes 42
    // radians a second, cut to 35 about the same axis.
    const auto turning = body.getAngularVelocity();
    if (turning.length() > fastestSpin) body.setAngularVelocity(turning.normalized() * fastestSpin);
}

// At most 60 steps, half a second in all: what a longer call has beyond that is lost, while a
// remainder smaller than a step is kept for the next call.
void Space::run(float seconds) { inside_->dynamics.stepSimulation(seconds, 60, stepLength); }

Vec3 Space::position(int cube) const { return from(inside_->cube(cube).getWorldTransform().getOrigin()); }
Stance Space::stance(int cube) const {
    const auto& basis = inside_->cube(cube).getWorldTransform().getBasis();
    return {from(basis.getColumn(0)), from(basis.getColumn(1)), from(basis.getColumn(2))};
}
float Space::speed(int cube) const { return inside_->cube(cube).getLinearVelocity().length(); }

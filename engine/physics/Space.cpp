#include "engine/physics/Space.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <vector>

static constexpr float gravity = 25;  // for dice as wide as a hand
static constexpr float fastestSpin = 14, stepLength = 1 / 120.f;

static btVector3 to(Vec3 v) { return {v.x, v.y, v.z}; }
static Vec3 from(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

struct Space::Inside {
    struct Body {
        std::unique_ptr<btCollisionShape> shape;
        std::unique_ptr<btRigidBody> body;
    };

    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase pairs;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world{&dispatcher, &pairs, &solver, &configuration};
    std::vector<Body> walls, cubes;

    btRigidBody& add(std::vector<Body>& to, std::unique_ptr<btCollisionShape> shape, float mass) {
        btVector3 inertia(0, 0, 0);
        if (mass > 0) shape->calculateLocalInertia(mass, inertia);
        auto body = std::make_unique<btRigidBody>(mass, nullptr, shape.get(), inertia);
        body->setRestitution(0.5f);
        body->setFriction(0.6f);
        world.addRigidBody(body.get());
        to.push_back({std::move(shape), std::move(body)});
        return *to.back().body;
    }
    btRigidBody& cube(int i) const { return *cubes.at(static_cast<std::size_t>(i)).body; }
    ~Inside() {
        for (auto* all : {&walls, &cubes})
            for (auto& one : *all) world.removeRigidBody(one.body.get());
    }
};

Space::Space(float halfWidth) : inside_(std::make_unique<Inside>()) {
    auto& world = inside_->world;
    world.setGravity({0, -gravity, 0});
    world.getSolverInfo().m_numIterations = 250;
    const auto wall = [&](btVector3 inward, float distance) {
        inside_->add(inside_->walls, std::make_unique<btStaticPlaneShape>(inward, -distance), 0);
    };
    wall({0, 1, 0}, 0);
    for (float side : {-1.f, 1.f}) {
        wall({side, 0, 0}, halfWidth);
        wall({0, 0, side}, halfWidth);
    }
}
Space::~Space() = default;

int Space::addCube(float halfWidth, float mass) {
    inside_->add(inside_->cubes, std::make_unique<btBoxShape>(btVector3(halfWidth, halfWidth, halfWidth)), mass);
    return static_cast<int>(inside_->cubes.size()) - 1;
}

void Space::hold(int cube, Vec3 position, const Stance& s) {
    auto& body = inside_->cube(cube);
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
    body.forceActivationState(ACTIVE_TAG);
    body.setDeactivationTime(0);
    body.applyCentralImpulse(to(impulse));
    body.applyTorqueImpulse(to(spin));
    const auto turning = body.getAngularVelocity();
    if (turning.length() > fastestSpin) body.setAngularVelocity(turning.normalized() * fastestSpin);
}

void Space::run(float seconds) { inside_->world.stepSimulation(seconds, 60, stepLength); }

Vec3 Space::position(int cube) const { return from(inside_->cube(cube).getWorldTransform().getOrigin()); }
Stance Space::stance(int cube) const {
    const auto& basis = inside_->cube(cube).getWorldTransform().getBasis();
    return {from(basis.getColumn(0)), from(basis.getColumn(1)), from(basis.getColumn(2))};
}
float Space::speed(int cube) const { return inside_->cube(cube).getLinearVelocity().length(); }

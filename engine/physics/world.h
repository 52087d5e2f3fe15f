#pragma once
#include <btBulletDynamicsCommon.h>

#include <map>
#include <memory>
#include <vector>

#include "engine/physics/stance.h"

inline btVector3 to(Vec3 v) { return {v.x, v.y, v.z}; }
inline Vec3 from(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

// What holds rigid bodies and moves them.
struct World {
    struct Body {
        std::shared_ptr<btCollisionShape> shape;
        std::unique_ptr<btRigidBody> body;
    };

    World(float gravity, float bounce) : bounce(bounce) { dynamics.setGravity({0, -gravity, 0}); }
    ~World() {
        for (auto& one : bodies) dynamics.removeRigidBody(one.body.get());
    }

    // What is in one of the two layers passes through what comes into the other from now on, in every world.
    static void keepApart(int layer, int other) {
        passes[layer] |= 1 << other;
        passes[other] |= 1 << layer;
    }

    // Without a mass it stands still.
    btRigidBody& add(std::shared_ptr<btCollisionShape> shape, float mass = 0, int layer = 0) {
        btVector3 inertia(0, 0, 0);
        if (mass > 0) shape->calculateLocalInertia(mass, inertia);
        auto body = std::make_unique<btRigidBody>(mass, nullptr, shape.get(), inertia);
        body->setRestitution(bounce);
        body->setFriction(0.6f);
        // What stands still has the upper half of the bits, and never meets its like.
        constexpr int still = 16;
        const int met = ~passes[layer] & 0xffff;
        dynamics.addRigidBody(body.get(), 1 << (mass > 0 ? layer : layer + still), mass > 0 ? met | met << still : met);
        bodies.push_back({std::move(shape), std::move(body)});
        return *bodies.back().body;
    }

    // Few bodies touch here; by itself the library makes room for thousands, several megabytes for each client.
    static btDefaultCollisionConstructionInfo roomForFew() {
        btDefaultCollisionConstructionInfo room;
        room.m_defaultMaxPersistentManifoldPoolSize = room.m_defaultMaxCollisionAlgorithmPoolSize = 16;
        return room;
    }

    inline static thread_local std::map<int, int> passes;  // by layer, a bit for each that it passes through
    float bounce;                                          // of all that is added: how much of its speed it keeps
    btDefaultCollisionConfiguration configuration{roomForFew()};
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase pairs;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld dynamics{&dispatcher, &pairs, &solver, &configuration};
    std::vector<Body> bodies;
};

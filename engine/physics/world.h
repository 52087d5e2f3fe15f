#pragma once
#include <btBulletDynamicsCommon.h>

#include <memory>
#include <vector>

#include "engine/physics/stance.h"

inline btVector3 to(Vec3 v) { return {v.x, v.y, v.z}; }
inline Vec3 from(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

// What holds rigid bodies and moves them.
struct World {
    struct Body {
        std::unique_ptr<btCollisionShape> shape;
        std::unique_ptr<btRigidBody> body;
    };

    World(float gravity, float bounce) : bounce(bounce) { dynamics.setGravity({0, -gravity, 0}); }
    ~World() {
        for (auto& one : bodies) dynamics.removeRigidBody(one.body.get());
    }

    // Without a mass it stands still.
    btRigidBody& add(std::unique_ptr<btCollisionShape> shape, float mass = 0) {
        btVector3 inertia(0, 0, 0);
        if (mass > 0) shape->calculateLocalInertia(mass, inertia);
        auto body = std::make_unique<btRigidBody>(mass, nullptr, shape.get(), inertia);
        body->setRestitution(bounce);
        body->setFriction(0.6f);
        dynamics.addRigidBody(body.get());
        bodies.push_back({std::move(shape), std::move(body)});
        return *bodies.back().body;
    }

    // Few bodies touch here; by itself the library makes room for thousands, several megabytes for each client.
    static btDefaultCollisionConstructionInfo roomForFew() {
        btDefaultCollisionConstructionInfo room;
        room.m_defaultMaxPersistentManifoldPoolSize = room.m_defaultMaxCollisionAlgorithmPoolSize = 64;
        return room;
    }

    float bounce;  // of all that is added: how much of its speed it keeps
    btDefaultCollisionConfiguration configuration{roomForFew()};
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase pairs;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld dynamics{&dispatcher, &pairs, &solver, &configuration};
    std::vector<Body> bodies;
};

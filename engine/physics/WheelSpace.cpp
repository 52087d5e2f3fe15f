/*
 * Lets a ball run in a roulette wheel and tells in which pocket it lies. The ball alone has a
 * mass: the bowl is a few planes turned to where the ball is, and the rotor with its frets is
 * moved by hand. After place and push have set up a throw, run moves rotor and ball together in
 * small steps, and pocket compares the ball's angle with the rotor's. Calling place also stops the
 * ball, so push comes after it.
 */
#include "engine/physics/WheelSpace.h"

#include <algorithm>
#include <numbers>

#include "engine/physics/world.h"

static constexpr float gravity = 90, stepLength = 1 / 480.f;
static constexpr float circle = 2 * std::numbers::pi_v<float>, degree = circle / 360;
static constexpr float fretHeight = 0.16f;

struct Ring {
    float radius, height;
};
// From the axis outwards. Beyond the rotor each ring is steeper than the one before.
static constexpr Ring profile[] = {{0, 1.05f},     {0.3f, 0.98f},  {0.5f, 0.72f},  {0.62f, 0.6f},  {1.88f, 0.24f},
                                   {1.95f, 0},     {2.46f, 0},     {2.5f, 0.17f},  {2.95f, 0.26f}, {3.4f, 0.46f},
                                   {3.72f, 0.65f}, {3.76f, 1.05f}, {3.86f, 1.12f}, {4, 1.05f}};

// A straight line between the rings on either side: 3.2 lies between 2.95 and 3.4, so the height
// is 0.26 + 0.2 * 0.25 / 0.45 = 0.37. The search starts at the second ring so that there is one
// before it; beyond the last the height stays 1.05.
float WheelSpace::height(float radius) {
    auto* outer = std::find_if(std::begin(profile) + 1, std::end(profile), [=](Ring r) { return r.radius >= radius; });
    if (outer == std::end(profile)) return profile[std::size(profile) - 1].height;
    const Ring a = outer[-1], b = *outer;
    return a.height + (b.height - a.height) * (radius - a.radius) / (b.radius - a.radius);
}

// Sine goes to x and cosine to z, the same way round as the turn in posed, so atan2(x, z) gives
// the angle back.
static btVector3 onCircle(float radius, float height, float angle) {
    return {radius * std::sin(angle), height, radius * std::cos(angle)};
}

static btTransform posed(btVector3 at, float angle = 0) { return btTransform(btQuaternion({0, 1, 0}, angle), at); }

static btTriangleMesh rotorMesh() {
    constexpr int parts = 180;
    btTriangleMesh mesh;
    for (auto* b = profile + 1; b->radius <= WheelSpace::rotor; ++b) {
        const Ring a = b[-1];
        for (int k = 0; k < parts; ++k) {
            const float from = circle * float(k) / parts, to = circle * float(k + 1) / parts;
            const auto a1 = onCircle(a.radius, a.height, from), b2 = onCircle(b->radius, b->height, to);
            mesh.addTriangle(a1, onCircle(b->radius, b->height, from), b2);
            // At the axis the second triangle would have no area.
            if (a.radius > 0) mesh.addTriangle(a1, b2, onCircle(a.radius, a.height, to));
        }
    }
    return mesh;
}

// The same for the wheels of all clients, which never change it.
static std::shared_ptr<btCollisionShape> rotorSurface() {
    // Static as well, because the shape only refers to the mesh and needs it for as long as it
    // lives.
    static btTriangleMesh mesh = rotorMesh();
    static const auto surface = std::make_shared<btBvhTriangleMeshShape>(&mesh, true);
    return surface;
}

struct WheelSpace::Inside {
    // Stands before the world so that it is destroyed after it: the compound shape in there only
    // points to it.
    std::unique_ptr<btCollisionShape> fret;
    World world{gravity, 0.5f};
    btRigidBody *ball = nullptr, *border = nullptr, *centre = nullptr;
    std::vector<btRigidBody*> turning;
    // The bowl is round, without the corners of a mesh, on which the ball would rattle: for each of its rings the plane
    // that touches it where the ball is just now.
    std::vector<btRigidBody*> bowl;
    float angle = 0;  // of the rotor

    void turn(float degrees) {
        angle = degrees;
        for (auto* body : turning) body->setWorldTransform(posed({0, 0, 0}, degrees * degree));
    }
    void followBall() {
        const auto at = ball->getWorldTransform().getOrigin();
        // Over the rotor the planes are sunk by 10, for they have no end: the one through 2.95 and
        // 3.4 would still lie 0.04 above the floor of the pockets at radius 2.46.
        const bool outside = std::hypot(at.x(), at.z()) > rotor - WheelSpace::ball;
        for (auto* plane : bowl)
            plane->setWorldTransform(posed({0, outside ? 0.f : -10.f, 0}, std::atan2(at.x(), at.z())));
    }
};

WheelSpace::WheelSpace() : inside_(std::make_unique<Inside>()) {
    // Bound in the order of the declarations in Inside. The names hide the constants of the class,
    // hence WheelSpace::ball for the size.
    auto& [fret, world, ball, border, centre, turning, bowl, angle] = *inside_;
    const auto plane = [&](btVector3 normal, btVector3 on) {
        normal.normalize();
        auto& body = world.add(std::make_unique<btStaticPlaneShape>(normal, normal.dot(on)));
        body.setFriction(0.03f);
        return &body;
    };
    // Each plane is laid along the slope that leads up to its ring, at angle 0. As the slopes get
    // steeper outwards, the highest plane at a radius is the one that belongs there, so they can
    // all be in place at once.
    for (auto* b = profile; b->radius < 3.8f; ++b)
        if (b->radius > rotor)
            bowl.push_back(plane({0, b->radius - b[-1].radius, b[-1].height - b->height}, {0, b->height, b->radius}));
    plane({0, -1, 0}, {0, 1.25f, 0});  // no ball leaves the wheel

    constexpr float middle = (hub + numbers) / 2;
    fret = std::make_unique<btBoxShape>(btVector3(0.014f, fretHeight / 2, (numbers - hub) / 2));
    auto frets = std::make_unique<btCompoundShape>();
    // The frets stand half a pocket off, so that pocket 0 is centred on the rotor's angle 0; the
    // rounding in pocket relies on it.
    for (int i = 0; i < pockets; ++i) {
        const float at = circle * (float(i) + .5f) / pockets;
        frets->addChildShape(posed(onCircle(middle, fretHeight / 2, at), at), fret.get());
    }
    turning = {&world.add(rotorSurface()), &world.add(std::move(frets))};
    for (auto* body : turning) {
        // The speed of a kinematic body is worked out from how far it was moved since the last
        // step, so the turning rotor drags the ball along.
        body->setCollisionFlags(body->getCollisionFlags() | btCollisionObject::CF_KINEMATIC_OBJECT);
        body->setActivationState(DISABLE_DEACTIVATION);
        body->setRestitution(0.4f);
    }

    const auto guard = [&](float radius, float height) {
        auto& body = world.add(std::make_unique<btSphereShape>(radius));
        body.setWorldTransform(posed({0, height, 0}));
        body.setFriction(0);
        return &body;
    };
    border = guard(track, 0.75f);
    centre = guard(hub - 0.2f, 0);
    // Brass studs on the slope, which the ball may hit on its way down.
    for (int i = 0; i < 8; ++i) {
        const float at = circle * (float(i) + .5f) / 8;
        auto& stud = world.add(std::make_unique<btSphereShape>(0.08f));
        stud.setWorldTransform(posed(onCircle(studs, height(studs) - 0.02f, at)));
    }

    ball = &world.add(std::make_unique<btSphereShape>(WheelSpace::ball), 1);
    // The ball must not fall asleep, or it would stay where it is while the rotor turns on beneath
    // it.
    ball->setActivationState(DISABLE_DEACTIVATION);
    ball->setRestitution(0.6f);
    ball->setFriction(0.35f);
    ball->setDamping(0.06f, 0);
}
WheelSpace::~WheelSpace() = default;

void WheelSpace::place(Vec3 p) {
    auto& ball = *inside_->ball;
    ball.setWorldTransform(posed(to(p)));
    ball.setInterpolationWorldTransform(ball.getWorldTransform());
    ball.setLinearVelocity({0, 0, 0});
    ball.setAngularVelocity({0, 0, 0});
}
void WheelSpace::push(Vec3 speed) { inside_->ball->setLinearVelocity(to(speed)); }
Vec3 WheelSpace::position() const { return from(inside_->ball->getWorldTransform().getOrigin()); }

static void turnOn(btRigidBody& body, bool on) {
    const int flags = body.getCollisionFlags(), off = btCollisionObject::CF_NO_CONTACT_RESPONSE;
    body.setCollisionFlags(on ? flags & ~off : flags | off);
}
void WheelSpace::border(bool on) { turnOn(*inside_->border, on); }
void WheelSpace::centre(bool on) { turnOn(*inside_->centre, on); }

// A run of 1/60 second has 8 steps; from 10 to 18 degrees the rotor stands at 11 in the first and
// at 18 in the last. A start that does not go on from the last angle counts as speed in the first
// step.
void WheelSpace::run(float seconds, float from, float to) {
    const int steps = std::max(1, static_cast<int>(std::lround(seconds / stepLength)));
    for (int i = 1; i <= steps; ++i) {
        inside_->turn(from + (to - from) * float(i) / float(steps));
        inside_->followBall();
        // With 0 as the limit the library makes one step of just this length and keeps no
        // remainder, so the ball's time stays that of the rotor.
        inside_->world.dynamics.stepSimulation(seconds / float(steps), 0);
    }
}

int WheelSpace::pocket() const {
    const Vec3 at = position();
    const float radius = std::hypot(at.x, at.z);
    if (at.y > fretHeight + ball / 2 || radius < hub || radius > numbers) return -1;
    // With the ball at 90 degrees and the rotor at 30 this is 1/6 of a turn, 6.17 pockets, so
    // pocket 6. A ball 4 degrees behind the rotor has 0.989 turns, 36.6 pockets, rounded to 37,
    // which the remainder takes back to 0.
    const float turns = (std::atan2(at.x, at.z) / degree - inside_->angle) / 360;
    return static_cast<int>(std::lround((turns - std::floor(turns)) * pockets)) % pockets;
}

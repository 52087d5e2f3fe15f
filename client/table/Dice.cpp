#include "client/table/Dice.h"

#include <array>
#include <cmath>
#include <numbers>

#include "client/ui/Messenger.h"

SCRIPT(Dice, Script, sides)

static constexpr float halfWidth = 0.75f, mass = 1;
static constexpr float unit = 69;                        // of the screen, for one of the tray
static constexpr float lean = 0.9f, rise = 0.43588989f;  // of the view from above: it is tilted towards the player

static Vec3 minus(Vec3 v) { return v * -1; }
static Vec2 seen(Vec3 p) { return Vec2{p.x, p.z * lean + p.y * rise} * unit; }
static float towardsEye(Vec3 v) { return v.y * lean - v.z * rise; }
static Vec3 cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }

void Dice::Enter(Space& where, Vec3 start) {
    space = &where;
    initPos = start;
    body = where.addCube(halfWidth, mass);
    Reset();
}

Stance Dice::Rotation() const { return space ? space->stance(body) : Stance{}; }
void Dice::Rotation(const Stance& stance) {
    if (space) space->hold(body, space->position(body), stance);
}

void Dice::RollTheDice(Vec3 lastPos, const Stance& randomRotation) {
    if (!space) return;
    stopRoutines();
    space->hold(body, initPos, randomRotation);
    // A force of 30 for each unit of the way, for one step of 0.02 s.
    const Vec3 way = lastPos + Vec3(0, 3, 0) - initPos;
    space->toss(body, way * (30 * mass * 0.02f), cross(lastPos, initPos) * 1000);
    run(GetDiceNum());
}

Routine Dice::GetDiceNum() {
    diceFace = 0;
    co_await seconds(1);
    while (space->speed(body) > 0.02f) co_await nextFrame();
    co_await seconds(1);
    diceFace = FaceOf(Rotation());
    Messenger<bool>::Invoke("DiceEnded", true);
}

int Dice::FaceOf(const Stance& s) {
    constexpr float enough = 0.6f;
    int face = 0;
    if (s.forward.y > enough) face = 5;
    if (s.forward.y < -enough) face = 2;
    if (s.up.y > enough) face = 3;
    if (s.up.y < -enough) face = 4;
    if (s.right.y > enough) face = 6;
    if (s.right.y < -enough) face = 1;
    return face;
}

void Dice::FadeOut() { object().tweenAlpha(0, 0.8f); }

void Dice::Reset() {
    if (space) space->hold(body, initPos, {});
    setAlpha(object(), 1);
}

// ---- the picture: each side that is seen is a square, turned, stretched and turned again

static void stretch(SceneObject& side, Vec3 across, Vec3 along) {
    const Vec2 u = seen(across) * (1 / unit), v = seen(along) * (1 / unit);
    const float e = (u.x + v.y) / 2, f = (u.x - v.y) / 2, g = (u.y + v.x) / 2, h = (u.y - v.x) / 2;
    const float most = std::hypot(e, h), least = std::hypot(f, g), first = std::atan2(g, f), second = std::atan2(h, e);
    constexpr float degrees = 180 / std::numbers::pi_v<float>;
    side.scale = {most + least, most - least};
    side.rotation = (second + first) / 2 * degrees;
    if (auto* picture = side.child(0)) picture->rotation = (second - first) / 2 * degrees;
}

void Dice::Draw() {
    if (!space) return;
    const Stance s = Rotation();
    struct Side {
        Vec3 outward, across, along;
    };
    const std::array<Side, 6> all{{{minus(s.right), s.up, s.forward},
                                   {minus(s.forward), s.right, s.up},
                                   {s.up, s.right, s.forward},
                                   {minus(s.up), s.forward, s.right},
                                   {s.forward, s.up, s.right},
                                   {s.right, s.forward, s.up}}};
    object().rect.position = seen(space->position(body));
    for (std::size_t i = 0; i < all.size(); ++i) {
        auto* side = sides[i];
        if (!side) continue;
        const float facing = towardsEye(all[i].outward);
        side->setActive(facing > 0.02f);
        side->rect.position = seen(all[i].outward * halfWidth);
        stretch(*side, all[i].across, all[i].along);
        const float light = 0.6f + 0.4f * std::max(facing, 0.f);
        for (auto* picture : side->below<Picture>()) picture->colour = Colour::of(light, light, light);
    }
}

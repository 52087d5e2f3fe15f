/*
 * Lets a single die be thrown by a swipe, moves the eye over it and then loads the next scene. The
 * die gets a Space of its own; eachFrame runs it and turns the start and end of a touch into
 * Throw, which starts FollowDice. That routine slows the client's time while the eye travels and
 * sets it back afterwards.
 */
#include "client/table/DiceSwipeControl.h"

#include <algorithm>
#include <cmath>

#include "engine/interface/input.h"
#include "engine/interface/placement.h"

SCRIPT(DiceSwipeControl, Script, orignalDice, isDiceThrowable)

static constexpr float aimDepth = 25;

Stance DiceSwipeControl::RandomRotation() const {
    const auto angle = [] { return static_cast<float>(client().randomInt(0, 180)); };
    const float x = angle(), y = angle(), z = angle();
    return Stance::of({x, y, z});
}

void DiceSwipeControl::started() {
    space = std::make_unique<Space>(20.f);
    diceClone = build(object(), orignalDice).get<Dice>();
    if (!diceClone) return;
    diceClone->Enter(*space, dicePlayCam.place);
    diceClone->dicePlayCam = dicePlayCam;
    diceClone->Rotation(RandomRotation());
}

Vec3 DiceSwipeControl::PlaceAt(Vec2 touch, float depth) const {
    // The touch is shifted by half the screen, as the eye counts from the middle.
    return dicePlayCam.at(touch - referenceScreen * .5f, depth);
}

void DiceSwipeControl::eachFrame() {
    if (!diceClone) return;
    space->run(client().delta());
    diceClone->Draw();
    if (!isDiceThrowable || client().input->touches().empty()) return;
    const Touch touch = client().input->touches().front();
    if (touch.phase == Touch::Began) {
        initPos = touch.position;
        initXpose = touch.position.x / referenceScreen.x;
    } else if (touch.phase == Touch::Ended) {
        // Until here initPos holds a point on the screen, from here on a place in space, which
        // Throw relies on.
        initPos = PlaceAt(initPos.xy(), 0);
        Throw(PlaceAt(touch.position, aimDepth));
    }
}

void DiceSwipeControl::Throw(Vec3 aim) {
    diceClone->Throw(RandomRotation(), aim + Vec3(0, 12, 0) - initPos, cross(aim, initPos) * 2000);
    // Nothing here sets it again, so further touches are ignored while the die is still drawn.
    isDiceThrowable = false;
    run(FollowDice());
}

// Between two directions from the same centre, along the sphere.
static Vec3 around(Vec3 from, Vec3 to, float part) {
    // Rounding can push the cosine slightly beyond 1, where acos gives no number.
    const float a = length(from), b = length(to), angle = std::acos(std::clamp(dot(from, to) / (a * b), -1.f, 1.f));
    // For nearly equal directions the sine below would be close to zero, so a straight line is
    // used.
    if (angle < 0.001f) return from + (to - from) * part;
    const Vec3 way = unit(from) * (std::sin((1 - part) * angle) / std::sin(angle)) +
                     unit(to) * (std::sin(part * angle) / std::sin(angle));
    return way * std::lerp(a, b, part);
}

Routine DiceSwipeControl::FollowDice() {
    co_await seconds(1);
    while (diceClone->Speed() > 0.05f) co_await nextFrame();
    client().timeScale = 0.2f;
    timeRate = 0.001f;
    const Vec3 rise = dicePlayCam.place, set{diceCarrom.x, diceClone->Position().y + 25, diceCarrom.z};
    // Moved off the midpoint on purpose: seen from the exact middle, both ends would lie in
    // opposite directions and no arc between them would be defined.
    const Vec3 centre = (rise + set) * .5f + Vec3(0, -2, 1);
    const double start = client().now();
    float speed = 0.18f;
    // At part 1 the eye stands at its goal, which ends the loop.
    while (length(dicePlayCam.place - set) > 0.5f) {
        const float part = std::min(1.f, static_cast<float>(client().now() - start) / speed);
        dicePlayCam.place = centre + around(rise - centre, set - centre, part);
        dicePlayCam.target = diceCarrom;
        diceClone->dicePlayCam = dicePlayCam;
        // Over the last stretch the planned duration grows, which slows the approach, while time
        // itself slows down to 0.01 at the least.
        if (part > 0.85f && part < 1) {
            speed += 0.3f * client().delta();
            client().timeScale = std::max(0.01f, client().timeScale - 4 * client().delta());
        }
        co_await nextFrame();
    }
    // The scale belongs to the client and not to this script, so it must be restored before the
    // scene changes.
    client().timeScale = 1;
    co_await seconds(5);
    loadScene("PreSplashMenu");
}

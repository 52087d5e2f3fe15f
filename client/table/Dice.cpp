/*
 * Moves a die as a body in a Space and draws it from there. Enter must come first because it
 * creates the body; without it a roll does nothing and the readers return defaults. A roll holds
 * the body at its start, tosses it and runs GetDiceNum, which waits for rest, reads the face and
 * sends the message.
 */
#include "client/table/Dice.h"

#include "client/ui/Messenger.h"

SCRIPT(Dice, Script, view, shadow)

void Dice::Enter(Space& where, Vec3 start) {
    space = &where;
    initPos = start;
    body = where.addCube(halfWidth, mass);
    Reset();
}

Vec3 Dice::Position() const { return space ? space->position(body) : Vec3(); }
float Dice::Speed() const { return space ? space->speed(body) : 0; }
Stance Dice::Rotation() const { return space ? space->stance(body) : Stance{}; }
void Dice::Rotation(const Stance& stance) {
    if (space) space->hold(body, space->position(body), stance);
}

void Dice::RollTheDice(Vec3 lastPos, const Eye& cam, const Stance& randomRotation) {
    if (!space) return;
    dicePlayCam = cam;
    // A reading still under way from the last throw would otherwise send a message of its own,
    // which would be counted too.
    stopRoutines();
    Throw(randomRotation, lastPos + Vec3(0, 3, 0) - initPos, cross(lastPos, initPos) * 1000);
    run(GetDiceNum());
}

void Dice::Throw(const Stance& stance, Vec3 way, Vec3 spin) {
    space->hold(body, initPos, stance);
    space->toss(body, way * (30 * mass * 0.02f), spin);
}

Routine Dice::GetDiceNum() {
    // Zero until the reading is done, so a sum made meanwhile counts nothing for this die.
    diceFace = 0;
    co_await seconds(1);
    while (Speed() > 0.02f) co_await nextFrame();
    co_await seconds(1);
    diceFace = FaceOf(Rotation());
    Messenger<bool>::Invoke("DiceEnded", true);
}

int Dice::FaceOf(const Stance& s) {
    // Each axis serves two opposite faces that add up to seven. It counts when it points within
    // about 53 degrees of straight up or down, where the cosine is 0.6.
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
    object().cancelTweens();  // after a long frame it may still fade
    setAlpha(object(), 1);
}

void Dice::Draw() {
    if (!space) return;
    const Vec3 at = Position();
    view->Show(dicePlayCam, at, Rotation(), halfWidth);
    // The higher it flies, the wider and fainter.
    const float height = std::max(0.f, at.y - halfWidth), width = (4.2f + height) * halfWidth * dicePlayCam.scale(at);
    shadow->rect.position = dicePlayCam.seen({at.x + 0.12f * at.y, 0, at.z - 0.1f * at.y});
    shadow->rect.size = {width, width};
    // At rest the alpha is 0.9, two units higher it is 0.45.
    setAlpha(*shadow, 0.9f / (1 + 0.5f * height));
}

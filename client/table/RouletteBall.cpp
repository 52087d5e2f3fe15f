#include "client/table/RouletteBall.h"

#include "engine/drawing/wheel.h"

SCRIPT(RouletteBall, Script, ball, shadow)

void RouletteBall::Enter(WheelSpace& where) {
    space = &where;
    initialPos = {3.59f, 0.73f, 0};
    Reset();
}

void RouletteBall::Reset() {
    num = -1;
    if (space) space->place(initialPos);
}

// Against the turn of the wheel.
void RouletteBall::Throw() {
    if (space) space->push({0, 0, client().randomFloat(18, 22)});
}
void RouletteBall::Nudge() {
    if (space) space->push({client().randomFloat(-2, 2), 0.5f, client().randomFloat(-2, 2)});
}

void RouletteBall::Follow() {
    if (!space) return;
    const int pocket = space->pocket();
    if (pocket >= 0) num = wheelNumbers[pocket];

    const Vec3 at = space->position();
    const float size = 2 * WheelSpace::ball * wheelEye.scale(at);
    const auto show = [](SceneObject* o, Vec2 position, float width) {
        if (!o) return;
        o->rect.position = position;
        o->rect.size = {width, width};
    };
    show(ball, wheelEye.seen(at), size);
    const Vec3 below{at.x + 0.07f, WheelSpace::height(std::hypot(at.x, at.z)), at.z - 0.07f};
    show(shadow, wheelEye.seen(below), size * 1.7f);
}

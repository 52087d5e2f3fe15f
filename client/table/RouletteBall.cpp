/*
 * Places the ball and its shadow on the screen from a point in the wheel's space. The size follows
 * the eye's scale at that point, and the shadow lies slightly aside, at the height of the wheel's
 * surface there.
 */
#include "client/table/RouletteBall.h"

#include "engine/drawing/wheel.h"
#include "engine/physics/WheelSpace.h"

SCRIPT(RouletteBall, Script, ball, shadow)

void RouletteBall::Reset() {
    num = -1;
    Show(initialPos);
}

void RouletteBall::Show(Vec3 at) {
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

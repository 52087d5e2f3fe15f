#include "client/ui/AnimatedObject.h"

SCRIPT(AnimatedObject, Script)

static constexpr float growTime = 0.5f;

void AnimatedObject::Show() { object().tweenScale(1, growTime).ease(Ease::outQuart); }
void AnimatedObject::Hide() { object().tweenScale(0, growTime).ease(Ease::inQuart); }
void AnimatedObject::HideInstant() { object().scale = {0, 0}; }
void AnimatedObject::Appear(bool bShown) {
    object().setActive(true);
    bShown ? Show() : Hide();
}

// What is shown anew stays its whole time. And it ends, too, when the table is left meanwhile and the object goes off.
void AnimatedObject::ScaleAndHide(float delay) {
    stopRoutines();
    cancelCall(hiding);
    Show();
    hiding = callLater(delay, [this] { activeAndOn() ? Hide() : HideInstant(); });
}
void AnimatedObject::HideFirstAndScale(float delay) {
    stopRoutines();
    cancelCall(hiding);
    run(HideFirstAndScaleInternal(delay));
}

Routine AnimatedObject::HideFirstAndScaleInternal(float delay) {
    Hide();
    co_await seconds(delay);
    Show();
}

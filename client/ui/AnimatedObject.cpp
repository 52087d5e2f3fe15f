#include "client/ui/AnimatedObject.h"

SCRIPT(AnimatedObject, Script)

static constexpr float popTime = 0.5f;

void AnimatedObject::Show() { object().tweenScale(1, popTime).ease(Ease::outQuart); }
void AnimatedObject::Hide() { object().tweenScale(0, popTime).ease(Ease::inQuart); }
void AnimatedObject::HideInstant() { object().scale = {0, 0}; }
void AnimatedObject::Appear(bool bShown) {
    object().setActive(true);
    bShown ? Show() : Hide();
}

// What is shown anew stays its whole time.
void AnimatedObject::ScaleAndHide(float delay) {
    stopRoutines();
    run(ScaleAndHideInternal(delay));
}
void AnimatedObject::HideFirstAndScale(float delay) {
    stopRoutines();
    run(HideFirstAndScaleInternal(delay));
}

Routine AnimatedObject::ScaleAndHideInternal(float delay) {
    Show();
    co_await seconds(delay);
    Hide();
}

Routine AnimatedObject::HideFirstAndScaleInternal(float delay) {
    Hide();
    co_await seconds(delay);
    Show();
}

/*
 * Fades a pooled element in or out and moves it. Show and Hide set the flags at once and leave the
 * alpha to a shared tween.
 */
#include "client/ui/MenuUIItem.h"

SCRIPT(MenuUIItem, PoolObject, parentTransform)

void MenuUIItem::created() { origTransform = object().parent(); }

void MenuUIItem::Show(float time, float alpha) {
    // Brings the element back under its first parent, in case it was moved elsewhere since.
    if (origTransform) object().putInto(*origTransform);
    bShowing = bActive = true;
    fade(0, alpha, time, true);
}

void MenuUIItem::Hide(float time) {
    // Already false while the element is still fading.
    bShowing = bActive = false;
    fade(1, 0, time, false);
}

void MenuUIItem::fade(float from, float to, float time, bool takesTouches) {
    // Without a panel there is no tween, and onFinishedMessage is not called either.
    if (!panel) return;
    panel->takeTouches(takesTouches);
    auto& tween = object().tweenValue(from, to, time, [this](float a) { onValueUpdate(a); });
    // Only a fade-out reports its end.
    if (!takesTouches) tween.then([this] { onFinishedMessage(); });
}
void MenuUIItem::onValueUpdate(float val) {
    if (panel) panel->alpha = val;
}

void MenuUIItem::MoveUIObjectTo(Vec3 newPos, Ease tweenType, float transitionTime, bool bScreenSpace) {
    // With bScreenSpace, (0.5, 0.25) becomes (960, 270); z is dropped either way.
    const Vec2 to = bScreenSpace ? Vec2{newPos.x * 1920, newPos.y * 1080} : newPos.xy();
    object().tweenPosition(to, transitionTime).ease(tweenType);
}

/*
 * Measures how far a row lies above or below the middle of the screen and, when it enters or
 * leaves the band, switches mainObject and starts a fade.
 */
#include "client/ui/ScrollableItem.h"

#include <cmath>

#include "engine/interface/placement.h"

SCRIPT(ScrollableItem, PoolObject, mainObject)

void ScrollableItem::CheckPosition() {
    constexpr float band = 70;
    localPosY = placeOf(object()).centre().y - referenceScreen.y / 2;
    const bool inside = std::abs(localPosY) <= band;
    // Acts on a change only, as both flags agree with `inside` afterwards. They start as true and
    // false, so the first check acts on either side of the band.
    if (inside && !(bActive && bShowing)) {
        bActive = true;
        MakeActive();
        Show(0.2f, 1);
    } else if (!inside && (bActive || bShowing)) {
        bActive = false;
        MakeInactive();
        Hide(0.2f);
    }
}

void ScrollableItem::Show(float time, float alpha) {
    bShowing = true;
    fade(0, alpha, time);
}
void ScrollableItem::Hide(float time) {
    bShowing = false;
    fade(1, 0, time);
}

void ScrollableItem::fade(float from, float to, float time) {
    if (!panel) return;
    // Follows bShowing, which Show and Hide set beforehand, so touches change when the fade starts
    // and not when it ends.
    panel->takeTouches(bShowing);
    object().tweenValue(from, to, time, [this](float a) { panel->alpha = a; });
}

void ScrollableItem::MakeActive() {
    if (mainObject) mainObject->setActive(true);
}
void ScrollableItem::MakeInactive() {
    if (mainObject) mainObject->setActive(false);
}

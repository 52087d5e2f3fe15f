/*
 * Turns the touches of a single finger into page changes. The row follows the finger while it is
 * down; on release choosePage moves currentScreenNum by one at most, and glide carries the row to
 * targetPosition over the next frames. currentScreenNum counts from 1, the index given to
 * onPageChanged from 0. Rebuild makes one sign for each page, matched by index, so it has to run
 * again when objects changes.
 */
#include "client/ui/ScrollViewScript.h"

#include <cmath>

#include "engine/interface/input.h"

SCRIPT(ScrollViewScript, Script, objects, objectsParent, positionIndicatorsParent, indicator, blankSpriteRef,
       SelectedSpriteRef, minDistanceToScroll, distanceBetweenIndicators, twoObjectsDistance)

void ScrollViewScript::started() { Rebuild(); }

void ScrollViewScript::Rebuild() {
    for (auto* sign : indicators) sign->object().destroy();
    indicators.clear();
    currentScreenNum = 1;
    performLerp = false;
    objectsParent->rect.position.x = 0;
    const int pages = static_cast<int>(objects.size());
    // Three signs 40 apart stand at -40, 0 and 40. Four start at -80 and end at 40, so an even
    // count has a sign on 0 as well.
    float x = -0.5f * distanceBetweenIndicators * static_cast<float>(pages % 2 ? pages - 1 : pages);
    for (int i = 0; i < pages; ++i, x += distanceBetweenIndicators) {
        if (auto* page = objects[i]) page->rect.position.x = static_cast<float>(i) * twoObjectsDistance;
        auto& sign = build(*positionIndicatorsParent, indicator);
        sign.rect.position.x = x;
        indicators.add(sign.get<Picture>());
    }
    showPage();
}

void ScrollViewScript::showPage() {
    for (std::size_t i = 0; i < indicators.size(); ++i)
        if (indicators[i])
            indicators[i]->sprite = static_cast<int>(i) + 1 == currentScreenNum ? SelectedSpriteRef : blankSpriteRef;
    // Runs after each Rebuild and each release, also when the page has stayed the same.
    if (onPageChanged && !objects.empty()) onPageChanged(currentScreenNum - 1);
}

void ScrollViewScript::eachFrame() {
    if (objects.empty()) return;
    float& x = objectsParent->rect.position.x;
    const auto& touches = client().input->touches();
    if (touches.size() == 1) {
        const float finger = touches[0].position.x;
        switch (touches[0].phase) {
            case Touch::Began:
                moving = true;
                startingPosition = finger;
                // Keeps the row from jumping to the finger: with the row at -300 and a finger at
                // 500 this is 800, so a finger moved to 450 puts the row at -350.
                positionDiff = finger - x;
                break;
            case Touch::Ended:
            case Touch::Cancelled:
                // A release counts only after a Began was seen. It clears moving, so the glide
                // starts in this same frame.
                if (std::exchange(moving, false)) choosePage(startingPosition - finger);
                break;
            default:
                break;
        }
        if (moving) {
            x = finger - positionDiff;
            return;
        }
    }
    if (performLerp) glide();
}

void ScrollViewScript::choosePage(float swipe) {
    const int pages = static_cast<int>(objects.size());
    // A finger that goes from 500 to 380 gives a swipe of 120, towards the next page. However long
    // the swipe, it turns one page.
    if (swipe > minDistanceToScroll && currentScreenNum < pages) ++currentScreenNum;
    if (swipe < -minDistanceToScroll && currentScreenNum > 1) --currentScreenNum;
    showPage();
    targetPosition = -twoObjectsDistance * static_cast<float>(currentScreenNum - 1);
    performLerp = true;
}

void ScrollViewScript::glide() {
    constexpr float eachFrame = 0.1f, closeEnough = 0.1f;
    float& x = objectsParent->rect.position.x;
    // A tenth of the way left in each frame, so the steps shrink and the row would only creep
    // nearer; within 0.1 it is set on the target and the glide ends.
    x += (targetPosition - x) * eachFrame;
    if (std::abs(targetPosition - x) >= closeEnough) return;
    x = targetPosition;
    performLerp = false;
}

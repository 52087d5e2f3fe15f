/*
 * Each frame measures how far the buttons lie from the mark, remembers the nearest and, unless a
 * drag is on, moves the panel towards it. The frame loop, the wrap and GoToIndex build on what
 * started takes down: one distance slot for each button and the gap between the first two.
 */
#include "client/ui/ScrollRectSnap.h"

#include <algorithm>
#include <cmath>

#include "engine/interface/placement.h"

SCRIPT(ScrollRectSnap, Script, panel, center, transforms, bUnlimitedScrolling, StartDrag, EndDrag)

void ScrollRectSnap::started() {
    distReposition.resize(transforms.size());
    if (transforms[1])
        btnDistnace = static_cast<int>(std::abs(transforms[1]->rect.position.x - transforms[0]->rect.position.x));
}

void ScrollRectSnap::eachFrame() {
    if (!panel || !center || transforms.empty()) return;
    const float mark = placeOf(*center).centre().x;
    // The length of one full round: 5 buttons 200 apart give 1000, so a button more than 500 left
    // of the mark moves 1000 to the right, and the other way about.
    const auto round = static_cast<float>(btnDistnace) * static_cast<float>(transforms.size());
    float nearest = -1;
    for (std::size_t i = 0; i < distReposition.size(); ++i) {
        auto* button = transforms[i];
        if (!button) continue;
        const float distance = distReposition[i] = mark - placeOf(*button).centre().x;
        if (bUnlimitedScrolling && std::abs(distance) > round / 2)
            button->rect.position.x += distance > 0 ? round : -round;
        if (nearest >= 0 && std::abs(distance) > nearest) continue;
        nearest = std::abs(distance);
        minButtonNum = static_cast<int>(i);
    }
    auto* closest = transforms[minButtonNum];
    if (!dragging && closest) LerpToTrans(static_cast<int>(-closest->rect.position.x));
}

void ScrollRectSnap::LerpToTrans(int position) {
    float& x = panel->rect.position.x;
    // Covers a share of the way that is left: a delta of 0.016 gives 0.32 of it. The clamp keeps a
    // long frame from going past the target.
    x += (static_cast<float>(position) - x) * std::clamp(client().delta() * 20, 0.f, 1.f);
}

void ScrollRectSnap::GoToIndex(int index) {
    if (!panel || transforms.empty()) return;
    index = std::clamp(index, 0, static_cast<int>(transforms.size()) - 1);
    panel->tweenPosition({static_cast<float>(-index * btnDistnace), 0}, 0.5f).ease(Ease::outQuart);
}

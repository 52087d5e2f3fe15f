/*
 * Finds the button nearest to the mark in each frame and, during a drag, moves the panel towards
 * the place that centres it.
 */
#include "client/ui/UI_SnapScrollRect.h"

#include <algorithm>
#include <cmath>

#include "engine/interface/placement.h"

SCRIPT(UI_SnapScrollRect, Script, panel, center, buttons, StartDrag, EndDrag)

void UI_SnapScrollRect::started() {
    distances.resize(buttons.size());
    // The first two buttons give the step for the whole row, which must be evenly spaced.
    if (buttons[1]) btnDistance = static_cast<int>(std::abs(buttons[1]->rect.position.x - buttons[0]->rect.position.x));
}

void UI_SnapScrollRect::eachFrame() {
    if (!panel || !center || buttons.empty()) return;
    const float mark = placeOf(*center).centre().x;
    for (std::size_t i = 0; i < distances.size(); ++i) {
        if (buttons[i]) distances[i] = std::abs(mark - placeOf(*buttons[i]).centre().x);
        if (distances[i] <= distances[btnMinNum]) btnMinNum = static_cast<int>(i);
    }
    // With a step of 300, button 2 asks for -600.
    if (dragging) LerpToButton(-btnMinNum * btnDistance);
}

void UI_SnapScrollRect::LerpToButton(int position) {
    float& x = panel->rect.position.x;
    // Covers a tenfold share of the frame time, at most the whole way, so a slow frame can't
    // overshoot.
    x += (static_cast<float>(position) - x) * std::min(1.f, client().delta() * 10);
}

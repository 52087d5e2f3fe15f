/*
 * Leans a panel by scaling and shifting it a little in each frame, after the smoothed place of the
 * first touch.
 */
#include "client/ui/UI_TiltWindow.h"

#include <algorithm>
#include <cmath>

#include "engine/interface/input.h"
#include "engine/interface/placement.h"

SCRIPT(UI_TiltWindow, Script, range)

void UI_TiltWindow::started() {
    // Each frame starts from this resting state, so the changes don't add up.
    size_ = object().scale;
    place_ = object().rect.position;
}

void UI_TiltWindow::eachFrame() {
    const auto& touches = client().input->touches();
    // Without a touch the centre counts, which brings the panel back to rest.
    const Vec2 half = referenceScreen * 0.5f, at = touches.empty() ? half : touches.front().position;
    const Vec2 wanted{std::clamp((at.x - half.x) / half.x, -1.f, 1.f), std::clamp((at.y - half.y) / half.y, -1.f, 1.f)};
    mRot = mRot + (wanted - mRot) * std::clamp(client().delta() * 5, 0.f, 1.f);
    constexpr float degree = 3.14159265f / 180;
    const Vec2 turn{mRot.x * range.x * degree, mRot.y * range.y * degree};
    // At the right edge with a range of 5 degrees the width shrinks to about 0.996, and the shift
    // below is about 0.4 percent of it.
    object().scale = {size_.x * std::cos(turn.x), size_.y * std::cos(turn.y)};
    const Vec2 size = placeOf(object()).size();
    object().rect.position = place_ + Vec2{std::sin(turn.x) * size.x, std::sin(turn.y) * size.y} * 0.05f;
}

#pragma once
#include "engine/engine.h"

// Pops an object in and out by its scale.
class AnimatedObject : public Script {
public:
    void Show();
    void Hide();
    void HideInstant();
    void Appear(bool bShown);             // or disappear, also when it has been off
    void ScaleAndHide(float delay);       // in, and out again that much later
    void HideFirstAndScale(float delay);  // out, and in again

private:
    Routine HideFirstAndScaleInternal(float delay);
    Schedule::Call hiding = 0;
};

/*
 * Describes an element's animation by pairs of values: start is the hidden state and end the shown
 * one, and animationType decides which pair is used.
 */
#pragma once
#include "engine/engine.h"

// ScaleAndFade comes in by scale and goes out by alpha.
enum class UI_AnimationType { Movement, Scale, Alpha, ScaleAndFade };
NAMES(UI_AnimationType, Movement, Scale, Alpha, ScaleAndFade)

// Brings one element of a screen or box in and out.
class ItemAnimator : public Script {
public:
    void ShowAnimations();
    // The delay is added to endDelay: 0.2 here and an endDelay of 0.1 start the motion after 0.3
    // s.
    void HideAnimations(float delay = 0);
    void ShowAnimationsInstant();
    void HideAnimationsIntant();
    void OnCanvasAlphaUpdate(float val);
    void OnCanvasPosUpdate(Vec3 val) { object().rect.position = val.xy(); }

    void started() override;

    UI_AnimationType animationType = UI_AnimationType::Movement;
    Vec2 startPos, endPos;
    Vec2 startScale{0, 0}, endScale{1, 1};
    float startAlpha = 0, endAlpha = 1;
    float startDelay = 0, endDelay = 0;
    float showTime = 0.5f;  // also of a fade out
    float hideTime = 0.3f;
    Ease showTweenType = Ease::outQuart, hideTweenType = Ease::outQuart;
    bool bPlayOnStart = false;

    Own<CanvasGroup> canvasGroup{this};
    Own<Picture> image{this};
    // True from a show until the delay of a hide has passed.
    bool animationStatus = false;
    float curAlpha = 0;

private:
    Routine hideAfter(float delay);
};

class MyItemAnimator : public ItemAnimator {};

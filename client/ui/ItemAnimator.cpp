/*
 * Moves, scales or fades one element between a hidden state, the start values, and a shown state,
 * the end values. Showing starts a tween directly, while hiding goes through a routine that may
 * wait first; both cancel the running tweens of the object, so the latest one to start wins. Fades
 * go through OnCanvasAlphaUpdate, which remembers the alpha so that the next fade can begin there.
 * The instant variants set the end result without a tween.
 */
#include "client/ui/ItemAnimator.h"

NAMES(Ease, linear, inQuad, outQuad, inOutQuad, inCubic, outCubic, inOutCubic, inQuart, outQuart, inOutQuart, inQuint,
      outQuint, inOutQuint, inSine, outSine, inOutSine, inExpo, outExpo, inOutExpo, inCirc, outCirc, inOutCirc,
      inBounce, outBounce, inOutBounce, inBack, outBack, inOutBack, inElastic, outElastic, inOutElastic)

SCRIPT(ItemAnimator, Script, animationType, startPos, endPos, startScale, endScale, startAlpha, endAlpha, startDelay,
       endDelay, showTime, hideTime, showTweenType, hideTweenType, bPlayOnStart)
SCRIPT(MyItemAnimator, ItemAnimator)

void ItemAnimator::started() {
    if (bPlayOnStart) ShowAnimations();
}

void ItemAnimator::ShowAnimations() {
    // A hide still under way would otherwise pull against the show.
    object().cancelTweens();
    animationStatus = true;
    switch (animationType) {
        case UI_AnimationType::Movement:
            object().tweenPosition(endPos, showTime).ease(showTweenType).after(startDelay);
            break;
        case UI_AnimationType::Alpha:
            // Touches are taken from the start of the fade in, before startDelay has passed.
            if (canvasGroup) canvasGroup->takeTouches(true);
            object()
                .tweenValue(curAlpha, endAlpha, showTime, [this](float a) { OnCanvasAlphaUpdate(a); })
                .ease(showTweenType)
                .after(startDelay);
            break;
        case UI_AnimationType::ScaleAndFade:
            OnCanvasAlphaUpdate(endAlpha);  // the last hide faded it out
            [[fallthrough]];
        // Both scale types grow from the present scale to endScale; startScale is not set here.
        case UI_AnimationType::Scale:
            object().tweenScale(endScale, showTime).ease(showTweenType).after(startDelay);
            break;
    }
}

void ItemAnimator::HideAnimations(float delay) {
    // An element that is off, or whose direct parent is, starts no routine. Ancestors further up
    // are not looked at.
    if (!object().active() || (object().parent() && !object().parent()->active())) return;
    run(hideAfter(delay));
}

Routine ItemAnimator::hideAfter(float delay) {
    co_await seconds(delay);
    // Cancelled only after the wait, so a show still running goes on until the hide really begins.
    object().cancelTweens();
    animationStatus = false;
    switch (animationType) {
        case UI_AnimationType::Movement:
            object().tweenPosition(startPos, hideTime).ease(hideTweenType).after(endDelay);
            break;
        case UI_AnimationType::Scale:
            object().tweenScale(startScale, hideTime).ease(hideTweenType).after(endDelay);
            break;
        case UI_AnimationType::Alpha:
            if (canvasGroup) canvasGroup->takeTouches(false);
            // Only Alpha gives up its touches; the fade itself is shared with ScaleAndFade, which
            // leaves its scale as it is.
            [[fallthrough]];
        case UI_AnimationType::ScaleAndFade:
            object()
                .tweenValue(curAlpha, startAlpha, showTime, [this](float a) { OnCanvasAlphaUpdate(a); })
                .ease(hideTweenType)
                .after(endDelay);
            break;
    }
}

void ItemAnimator::ShowAnimationsInstant() {
    // An element that is off keeps its state, so it has to be switched on before this call.
    if (!object().active()) return;
    object().cancelTweens();
    if (animationType == UI_AnimationType::Alpha) OnCanvasAlphaUpdate(endAlpha);
    if (animationType == UI_AnimationType::Scale) object().scale = endScale;
    if (animationType == UI_AnimationType::Movement) object().rect.position = endPos;
}

void ItemAnimator::HideAnimationsIntant() {
    if (animationType == UI_AnimationType::Alpha) OnCanvasAlphaUpdate(startAlpha);
    if (animationType == UI_AnimationType::Scale) object().scale = startScale;
    if (animationType == UI_AnimationType::Movement) object().rect.position = startPos;
}

void ItemAnimator::OnCanvasAlphaUpdate(float val) {
    // Kept as the starting point of the next fade, so one that is interrupted goes on from the
    // alpha reached.
    curAlpha = val;
    setAlpha(object(), val);
}

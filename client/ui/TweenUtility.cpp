/*
 * Starts tweens that move, scale or fade an object, using only x and y of the vectors given.
 * ValueTo and Value2To change nothing themselves: through report they pass each value to a named
 * method of objTarget.
 */
#include "client/ui/TweenUtility.h"

#include "client/ui/Utility.h"

void TweenUtility::MoveObjectTo(SceneObject& obj, Vec3 newPos, Ease easeType, float transitionTime, float delay,
                                bool bUseScreenPos) {
    const Vec3 to = bUseScreenPos ? Utility::ScreenToWorldPoint(newPos) : newPos;
    obj.tweenPosition(to.xy(), transitionTime).ease(easeType).after(delay);
}

void TweenUtility::ScaleObjectTo(SceneObject& obj, Vec3 newScale, Ease easeType, float transitionTime, float delay) {
    obj.tweenScale(newScale.xy(), transitionTime).ease(easeType).after(delay);
}

void TweenUtility::FadeObjectTo(SceneObject& obj, float alpha, Ease easeType, float transitionTime, float delay) {
    obj.tweenAlpha(alpha, transitionTime).ease(easeType).after(delay);
}

static void report(const char* method, SceneObject& obj, float curVal, float toVal, Ease easeType, float transitionTime,
                   float delay) {
    // Shared by the value tweens of this thread and read at each step: when A asks and then B, the
    // values of A's tween go to B from then on.
    TweenUtility::objTarget = &obj;
    // Captures a bare pointer, so the name must outlive the tween; the string literals passed
    // below do.
    const auto tell = [method](float value) {
        if (TweenUtility::objTarget) TweenUtility::objTarget->callRequired(method, value);
    };
    obj.tweenValue(curVal, toVal, transitionTime, tell).ease(easeType).after(delay);
}

void TweenUtility::ValueTo(SceneObject& obj, float curVal, float toVal, Ease easeType, float transitionTime,
                           float delay) {
    report("onValueUpdate", obj, curVal, toVal, easeType, transitionTime, delay);
}

void TweenUtility::Value2To(SceneObject& obj, float curVal, float toVal, Ease easeType, float transitionTime,
                            float delay) {
    report("onValue2Update", obj, curVal, toVal, easeType, transitionTime, delay);
}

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

void TweenUtility::ValueTo(SceneObject& obj, float curVal, float toVal, Ease easeType, float transitionTime,
                           float delay) {
    objTarget = &obj;
    obj.tweenValue(curVal, toVal, transitionTime, [](float v) { tell("onValueUpdate", v); })
        .ease(easeType)
        .after(delay);
}

void TweenUtility::Value2To(SceneObject& obj, float curVal, float toVal, Ease easeType, float transitionTime,
                            float delay) {
    objTarget = &obj;
    obj.tweenValue(curVal, toVal, transitionTime, [](float v) { tell("onValue2Update", v); })
        .ease(easeType)
        .after(delay);
}

void TweenUtility::tell(const char* method, float value) {
    if (objTarget) objTarget->callRequired(method, value);
}

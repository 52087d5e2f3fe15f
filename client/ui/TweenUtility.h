#pragma once
#include "engine/engine.h"

// Changes of an object over time, each with its ease and a delay.
class TweenUtility {
public:
    // `bUseScreenPos`: the target is in parts of the screen, see Utility::ScreenToWorldPoint.
    static void MoveObjectTo(SceneObject& obj, Vec3 newPos, Ease easeType, float transitionTime, float delay,
                             bool bUseScreenPos);
    static void ScaleObjectTo(SceneObject& obj, Vec3 newScale, Ease easeType, float transitionTime, float delay);
    static void FadeObjectTo(SceneObject& obj, float alpha, Ease easeType, float transitionTime, float delay);
    // Each step calls onValueUpdate, or onValue2Update, on the object that asked last.
    static void ValueTo(SceneObject& obj, float curVal, float toVal, Ease easeType, float transitionTime, float delay);
    static void Value2To(SceneObject& obj, float curVal, float toVal, Ease easeType, float transitionTime, float delay);

    inline static thread_local Ref<SceneObject> objTarget;
};

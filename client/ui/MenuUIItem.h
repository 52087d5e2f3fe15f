#pragma once
#include "client/ui/PoolObject.h"

// An element that fades in and out and glides to a place.
class MenuUIItem : public PoolObject {
public:
    virtual void Show(float time, float alpha);
    virtual void Hide(float time);
    // `bScreenSpace`: the place is in parts of a screen of 1920 x 1080.
    void MoveUIObjectTo(Vec3 newPos, Ease tweenType, float transitionTime, bool bScreenSpace);

    virtual void onUIValueUpdate(Vec3 val) { object().rect.position = val.xy(); }
    virtual void onValueUpdate(float val);
    virtual void onFinishedMessage() {}

    void created() override;

    Ref<SceneObject> parentTransform;  // where a slide-in panel hangs while it is shown
    Ref<SceneObject> origTransform;    // the parent at first
    Own<CanvasGroup> panel{this};
    bool bShowing = false, bActive = false;

private:
    void fade(float from, float to, float time, bool takesTouches);
};

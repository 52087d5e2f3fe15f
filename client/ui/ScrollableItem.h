#pragma once
#include "client/ui/PoolObject.h"

// A row that fades in while it lies in a band around the middle of the screen, and out beyond it.
class ScrollableItem : public PoolObject {
public:
    void SetContent(SceneObject* content) { this->content = content; }
    void CheckPosition();
    void Show(float time, float alpha);
    void Hide(float time);
    void MakeActive();
    void MakeInactive();

    Ref<SceneObject> mainObject, content;
    Own<CanvasGroup> panel{this};
    float localPosY = 0;
    bool bActive = true, bShowing = false;

private:
    void fade(float from, float to, float time);
};

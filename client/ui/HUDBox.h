#pragma once
#include "client/ui/ItemAnimator.h"
#include "client/ui/TouchInfo.h"
#include "client/ui/UI_Button.h"
#include "engine/engine.h"
#include "engine/scene/event.h"

// The base of every pop-up box: a faded show and hide, a back and an enter button, the device's back key. A box is
// always in the scene; hidden, its children are off, while the box itself stays on and listens.
class HUDBox : public Script {
public:
    virtual void Started() {}
    virtual void Awaked() {}
    virtual void OnScriptEnable();
    virtual void OnScriptDisable() {}
    virtual void OnCancelledOnScreen3D(const TouchInfo3D&) {}
    virtual void onBack();
    virtual void Show(bool bInstant);
    virtual void Show();  // comes to the front of its layer
    virtual void Hide();
    virtual void Hide(bool bInstant);
    virtual void onShowed() {}
    virtual void onHided();
    virtual void onEnter();
    virtual void DeactivatePopupBox();
    virtual void Forget() {}  // what it holds of whoever was signed in before

    // The open box that the back key belongs to; none: the screen has it.
    static HUDBox* Frontmost();
    bool IsOpen() const { return bOpen; }

    void MakeActive() { bActive = true; }
    void ShowCanvas();
    void OnCanvasAlphaUpdate(float val);

    void created() override;
    void enabled() override { OnScriptEnable(); }
    void started() override { Started(); }
    void eachFrame() override;  // the back and the enter key; a box with a frame step of its own answers none
    void disabled() override { OnScriptDisable(); }

    Ref<UI_Button> btnBack, btnEnter;
    bool bDisableBackButton = false;  // the key goes to what lies behind
    bool bCostly = false;             // what its enter button does cannot be taken back: the key does not press it
    bool bManualAssignAnimator = false;
    bool bHideOnStart = true;
    Ref<SceneObject> mainParent;  // moves there when created, and fills it
    Refs<ItemAnimator> itemAnimators;
    Ref<SceneObject> ignoredObject;  // left off by the instant show
    std::string audioOpened, audioClosed;

    Own<CanvasGroup> canvasGroup{this};
    Vec2 origPosition;
    bool bActive = false;  // from 0.5 s after a show to the end of a hide
    Event<> onHUDClicked;  // the enter button
    float curAlpha = 0;

private:
    bool bOpen = false;  // from a show to the next hide

    Tween& fadeTo(float alpha, float seconds);
};

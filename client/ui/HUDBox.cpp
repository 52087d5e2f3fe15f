#include "client/ui/HUDBox.h"

#include "client/core/GlobalVariables.h"
#include "client/ui/Fields.h"
#include "client/ui/Messenger.h"
#include "client/ui/SoundManager.h"
#include "engine/interface/input.h"

SCRIPT(HUDBox, Script, btnBack, btnEnter, bDisableBackButton, bManualAssignAnimator, bHideOnStart, mainParent,
       itemAnimators, ignoredObject, audioOpened, audioClosed, onBack, onEnter, Show, Hide)

// What comes by itself and has no way back is silent.
static void hear(const HUDBox& box, const std::string& own, const char* usual) {
    if (!box.bDisableBackButton) the<SoundManager>().PlayAudioClip(own.empty() ? usual : own);
}

void HUDBox::created() {
    if (mainParent) {
        object().moveTo(*mainParent);
        object().rect = Rect::fill();
        object().scale = {1, 1};
    }
    if (!bManualAssignAnimator) itemAnimators = object().below<ItemAnimator>();
    Awaked();
    origPosition = object().rect.position;
    if (bHideOnStart) Hide();
}

void HUDBox::OnScriptEnable() {
    Messenger<TouchInfo3D>::AddListener("CancelledOnScreen3D", {this, &HUDBox::OnCancelledOnScreen3D});
}

HUDBox* HUDBox::Frontmost() {
    HUDBox* front = nullptr;
    for (auto* box : client().root.below<HUDBox>())
        if (box->bOpen && !box->bDisableBackButton) front = box;
    return front;
}

void HUDBox::eachFrame() {
    if (!bActive || !client().input->wentDown(Key::Back) || Frontmost() != this) return;
    client().input->take(Key::Back);
    client().log("Pressed Back Button from : " + object().name);
    onBack();
}

void HUDBox::onBack() { Hide(); }

static void opened(HUDBox& box) {
    box.MakeActive();
    if (HUDBox::Frontmost() == &box) focusFirstField(box.object());
}

void HUDBox::Show() {
    if (!canvasGroup) return;
    if (!std::exchange(bOpen, true)) hear(*this, audioOpened, "SFX_PopupOpen");
    object().toFront();
    object().setChildrenActive(true);
    callLater(0.5, [this] { opened(*this); });
    GlobalVariables::bShowingPopupBox = true;
    canvasGroup->takeTouches(true);
    fadeTo(1, 0.3f).then([this] { onShowed(); });
    for (auto* animator : itemAnimators) animator->ShowAnimations();
}

void HUDBox::Show(bool) {
    if (!std::exchange(bOpen, true)) hear(*this, audioOpened, "SFX_PopupOpen");
    object().toFront();
    object().setChildrenActive(true, ignoredObject);
    GlobalVariables::bShowingPopupBox = true;
    if (canvasGroup) canvasGroup->takeTouches(true);
    bActive = true;
    callLater(0.5, [this] { opened(*this); });
    object().cancelTweens();
    if (canvasGroup) canvasGroup->alpha = 1;
    for (auto* animator : itemAnimators) animator->ShowAnimationsInstant();
}

void HUDBox::Hide() {
    if (!canvasGroup) return;
    if (std::exchange(bOpen, false)) hear(*this, audioClosed, "SFX_PopupClose");
    fadeTo(0, 0.4f).after(0.1).unscaled().then([this] { onHided(); });
    for (auto* animator : itemAnimators)
        if (animator->activeAndOn()) animator->HideAnimations();
    canvasGroup->takeTouches(false);
}

void HUDBox::Hide(bool bInstant) {
    if (std::exchange(bOpen, false)) hear(*this, audioClosed, "SFX_PopupClose");
    for (auto* animator : itemAnimators) animator->HideAnimations();
    object().cancelTweens();
    if (bInstant) {
        if (canvasGroup) canvasGroup->alpha = 0;
        for (auto* animator : itemAnimators) animator->HideAnimationsIntant();
        object().setChildrenActive(false);
    } else {
        fadeTo(0, 0.25f).unscaled().then([this] { onHided(); });
    }
    if (canvasGroup) canvasGroup->takeTouches(false);
    bActive = false;
}

void HUDBox::onHided() {
    bActive = false;
    DeactivatePopupBox();
}

void HUDBox::onEnter() { onHUDClicked(); }

void HUDBox::DeactivatePopupBox() {
    if (GlobalVariables::bShowingPopupBox) GlobalVariables::bShowingPopupBox = Frontmost() != nullptr;
    object().setChildrenActive(false);
}

void HUDBox::ShowCanvas() {
    if (canvasGroup) object().tweenAlpha(1, 0.5f);
}

void HUDBox::OnCanvasAlphaUpdate(float val) {
    curAlpha = val;
    if (canvasGroup) canvasGroup->alpha = val;
}

Tween& HUDBox::fadeTo(float alpha, float seconds) {
    object().cancelTweens();
    return object().tweenValue(curAlpha, alpha, seconds, [this](float a) { OnCanvasAlphaUpdate(a); });
}

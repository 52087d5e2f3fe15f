/*
 * Fades a box in and out through its canvas group, runs the animators of its elements alongside,
 * and switches the children off once a fade out has ended. Shows and hides pass through turn,
 * which keeps the list of open boxes shared by the whole thread. Frontmost picks from that list
 * the box that the back and enter keys belong to, and eachFrame acts for that one alone. bOpen
 * changes at once, while after a faded Show() bActive follows later, so the keys wait until a new
 * box has settled.
 */
#include "client/ui/HUDBox.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "client/core/GlobalVariables.h"
#include "client/ui/Messenger.h"
#include "client/ui/SoundManager.h"
#include "client/ui/cursor.h"
#include "engine/interface/input.h"
#include "engine/interface/placement.h"

SCRIPT(HUDBox, Script, btnBack, btnEnter, bDisableBackButton, bManualAssignAnimator, bHideOnStart, mainParent,
       itemAnimators, ignoredObject, audioOpened, audioClosed, onBack, onEnter, Show, Hide)

// Every box from a show to its next hide.
static thread_local Refs<HUDBox> openBoxes;

// What comes by itself and has no way back is silent.
static void turn(HUDBox& box, bool& bOpen, bool val) {
    // A repeated show or hide ends here, so a box is listed once and sounds once.
    if (std::exchange(bOpen, val) == val) return;
    openBoxes.remove(nullptr);  // those that have gone
    val ? openBoxes.add(&box) : openBoxes.remove(&box);
    const std::string& own = val ? box.audioOpened : box.audioClosed;
    if (!box.bDisableBackButton)
        the<SoundManager>().PlayAudioClip(!own.empty() ? own : val ? "SFX_PopupOpen" : "SFX_PopupClose");
}

void HUDBox::created() {
    if (mainParent) {
        object().moveTo(*mainParent);
        object().rect = Rect::fill();
        object().scale = {1, 1};
    }
    if (!bManualAssignAnimator) itemAnimators = object().below<ItemAnimator>();
    Awaked();
    // Taken after Awaked, so a position set there is the one remembered.
    origPosition = object().rect.position;
    // A box that Awaked has not shown hides without a sound, as bOpen is still false.
    if (bHideOnStart) Hide();
}

void HUDBox::OnScriptEnable() {
    Messenger<TouchInfo3D>::AddListener("CancelledOnScreen3D", {this, &HUDBox::OnCancelledOnScreen3D});
}

// Whether `a` is drawn over `b`.
static bool isAbove(const SceneObject& a, const SceneObject& b) {
    const auto placeOf = [](const SceneObject& o) {  // among its siblings, from the root on
        std::vector<std::ptrdiff_t> place;
        for (auto* at = &o; at->parent(); at = at->parent()) {
            const auto& all = at->parent()->children();
            const auto me = std::ranges::find_if(all, [at](auto& c) { return c.get() == at; });
            place.insert(place.begin(), me - all.begin());
        }
        return place;
    };
    // Vectors compare from the root down, and a longer one wins over its own beginning: {0, 2} is
    // above {0, 1, 5}, and the child {0, 2, 0} is above its parent {0, 2}.
    return placeOf(a) > placeOf(b);
}

HUDBox* HUDBox::Frontmost() {
    HUDBox* front = nullptr;
    for (auto* box : openBoxes)
        if (!box->bDisableBackButton && box->object().activeInScene())
            if (!front || isAbove(box->object(), front->object())) front = box;
    return front;
}

void HUDBox::eachFrame() {
    const auto isMeant = [this](Key key) {
        // The order matters: take comes last, so a box that is not meant leaves the key to the
        // others.
        return bActive && client().input->wentDown(key) && Frontmost() == this && client().input->take(key);
    };
    if (isMeant(Key::Back)) {
        client().log("Pressed Back Button from : " + object().name);
        onBack();
    } else if (btnEnter && !bCostly && isMeant(Key::Enter)) {
        auto& button = *btnEnter->btnMain;
        // The key presses the button only if a touch at its centre would reach it, not when
        // something else lies over it.
        const auto* inReach = touchedAt(client().root, placeOf(button.object()).centre());
        if (button.interactable && inReach == &button.object()) button.tapped({});
    }
}

void HUDBox::onBack() { Hide(); }

static void opened(HUDBox& box) {
    box.MakeActive();
    // A box that another one covers must not pull the cursor away from it.
    if (HUDBox::Frontmost() == &box) focusFirstField(box.object());
}

void HUDBox::Show() {
    if (!canvasGroup) return;
    turn(*this, bOpen, true);
    object().toFront();
    object().setChildrenActive(true);
    callLater(0.5, [this] { opened(*this); });
    GlobalVariables::bShowingPopupBox = true;
    canvasGroup->takeTouches(true);
    fadeTo(1, 0.3f).then([this] { onShowed(); });
    for (auto* animator : itemAnimators) animator->ShowAnimations();
}

void HUDBox::Show(bool) {
    turn(*this, bOpen, true);
    object().toFront();
    // The children go on before the animators run, because ShowAnimationsInstant skips an element
    // that is off.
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
    turn(*this, bOpen, false);
    // With the delay the hide takes 0.5 s, which leaves room for elements with the default
    // hideTime of 0.3 s.
    fadeTo(0, 0.4f).after(0.1).unscaled().then([this] { onHided(); });
    for (auto* animator : itemAnimators)
        if (animator->activeAndOn()) animator->HideAnimations();
    canvasGroup->takeTouches(false);
}

void HUDBox::Hide(bool bInstant) {
    turn(*this, bOpen, false);
    for (auto* animator : itemAnimators) animator->HideAnimations();
    object().cancelTweens();
    if (bInstant) {
        if (canvasGroup) canvasGroup->alpha = 0;
        for (auto* animator : itemAnimators) animator->HideAnimationsIntant();
        // No fade runs here that could end in onHided, so the children are switched off directly.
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
    // The flag stays up while another open box still answers the back key. turn has already taken
    // this box off the list when a hide gets here.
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
    // Starting from curAlpha lets a show that interrupts a fade out at 0.4 go on from 0.4 without
    // a jump.
    return object().tweenValue(curAlpha, alpha, seconds, [this](float a) { OnCanvasAlphaUpdate(a); });
}

/*
 * Sends a click to one method of a listener, with sound, colour and scale as its feedback. Awaked
 * ties the pointer events to this class and notes the resting look; enabled then holds clicks back
 * for delayAmount. A click needs both the button's own bCanClick and canButtonClick, which all
 * buttons share, so after one click the others wait too.
 */
#include "client/ui/UI_Button.h"

#include "client/core/GlobalVariables.h"
#include "client/ui/SoundManager.h"
#include "client/ui/findHandler.h"

SCRIPT(UI_Button, FontSelector, icon, bScaleOnClicked, audioHover, audioClicked, btnIndex, delayAmount, message,
       onClicked)
SCRIPT(MyUIButton, UI_Button)

// One feels a button by its plate, which is darker below the finger.
static const auto pressed = Colour::of(0.72f, 0.72f, 0.72f);

void UI_Button::Awaked() {
    if (btnMain) {
        btnMain->onClick = [this] { onClicked(); };
        btnMain->onDown = [this] { OnPointerDown(); };
        btnMain->onExit = [this] { OnPointerExit(); };
    }
    if (icon) origIconColor = icon->colour;
    // Fills in a sound where none was set, so a button cannot be made silent by leaving the field
    // empty.
    if (audioClicked.empty()) audioClicked = "SFX_ButtonClicked";
    origScale = object().scale;
}

void UI_Button::enabled() {
    bCanClick = false;
    callLater(delayAmount, [this] { SetClickable(); });
}

void UI_Button::boundTo(Component& owner, std::string_view field) { findHandler(owner, field, listener, message); }
void UI_Button::AddEventListener(SceneObject& to, std::string method, std::string popup) {
    Started();
    listener = &to;
    message = std::move(method);
    popupMessage = std::move(popup);
}

void UI_Button::SetInteractable(bool val) {
    if (btnMain) btnMain->interactable = val;
}
void UI_Button::SetButtonColor(Colour colour) {
    if (!btnMain) return;
    // The button's own target goes first; the picture on this object is coloured only when there
    // is no target.
    Picture* picture = btnMain->target ? btnMain->target.get() : object().get<Picture>();
    if (picture) picture->colour = colour;
}
void UI_Button::SetIconColor(Colour colour) {
    if (icon) icon->colour = colour;
}
void UI_Button::ResetIconColor() { SetIconColor(origIconColor); }

bool UI_Button::IsToggleOn() const { return uiToggle && uiToggle->isOn(); }
void UI_Button::SetToggle(bool val) {
    if (uiToggle) uiToggle->set(val);
}

// Opens the shared lock whichever button closed it, while the bCanClick of other buttons stays as
// it is.
void UI_Button::SetClickable() { bCanClick = GlobalVariables::canButtonClick = true; }

void UI_Button::OnPointerDown() {
    SetButtonColor(pressed);
    if (!audioHover.empty()) the<SoundManager>().PlayAudioClip(audioHover);
    // Starts from origScale and not from the present scale, so quick presses do not add up.
    if (bScaleOnClicked) object().tweenScale(origScale * 1.02f, 0.1f);
}

void UI_Button::OnPointerExit() {
    SetButtonColor({});
    if (bScaleOnClicked) object().tweenScale(origScale, 0.05f);
}

void UI_Button::onClicked() {
    if (!bCanClick || !GlobalVariables::canButtonClick) return;
    if (!audioClicked.empty()) the<SoundManager>().PlayAudioClip(audioClicked);
    // Asked after the call, when the fields of this button may no longer be read.
    const Ref<UI_Button> self = this;
    if (listener) listener->call(message, btnIndex);
    if (!self) return;  // its own handler has destroyed it
    if (bScaleOnClicked) object().tweenScale(origScale, 0.1f);
    // Comes after the test on self: a destroyed button must not close the shared lock, as it would
    // have no SetClickable left to open it.
    bCanClick = GlobalVariables::canButtonClick = false;
    callLater(delayAmount, [this] { SetClickable(); });
}

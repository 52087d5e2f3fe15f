/*
 * Turns changes of a toggle into calls of its listener, at most one per toggle in 0.2 seconds. A
 * change passes onClicked() only while both the shared gate canButtonClick and the toggle's own
 * bClickable are open; MakeClickable() opens both again. bHeard remembers whether the last change
 * got through.
 */
#include "client/ui/UI_ToggleButton.h"

#include "client/core/GlobalVariables.h"
#include "client/ui/SoundManager.h"
#include "client/ui/findHandler.h"

SCRIPT(UI_ToggleButton, Script, audioClicked, message)
SCRIPT(UI_CustomToggleButton, UI_ToggleButton, txtTitle, colorActive, colorDisabled)

void UI_ToggleButton::started() {
    if (btnMain) {
        btnMain->onChange = [this](bool on) { onClicked(on); };
        btnMain->onTapAgain = [this] {
            // A change that met a closed gate left the toggle on without a call, so the next tap
            // on it makes up for that.
            if (bTellsAgain || !bHeard) onClicked(true);
        };
    } else {
        client().log("No Toggle component existed yet in the game object : " + object().name);
    }
    Started();
}

void UI_ToggleButton::boundTo(Component& owner, std::string_view field) {
    findHandler(owner, field, listener, message);
}
void UI_ToggleButton::AddEventListener(SceneObject& to, std::string method, std::string deselected) {
    listener = &to;
    message = std::move(method);
    deselectedMessage = std::move(deselected);
}

void UI_ToggleButton::ToggleOnOff(bool val) {
    if (btnMain) btnMain->set(val);
}
void UI_ToggleButton::Look(bool val) {
    // With bClickable off, onClicked() returns before the listener and the sound. The former value
    // is put back, since the toggle may be waiting for its 0.2 seconds.
    const bool bWas = std::exchange(bClickable, false);
    ToggleOnOff(val);
    bClickable = bWas;
    // The silent change has set bHeard to false; left so, a tap on the toggle would count as
    // making up for a missed one.
    bHeard = true;
}
void UI_ToggleButton::SetToggleGroup(ToggleGroup* group) {
    if (btnMain) btnMain->join(group);
}
void UI_ToggleButton::SetInteractable(bool val) {
    if (btnMain) btnMain->interactable = val;
}
void UI_ToggleButton::MakeClickable() { bClickable = GlobalVariables::canButtonClick = true; }

void UI_ToggleButton::onClicked(bool val) {
    bHeard = GlobalVariables::canButtonClick && bClickable;
    if (!bHeard || !listener) return;
    bClickable = false;
    if (!audioClicked.empty()) the<SoundManager>().PlayAudioClip(audioClicked);
    callLater(0.2, [this] { MakeClickable(); });
    // Going off holds back this toggle alone, the shared gate stays open.
    if (!IsOn()) {
        listener->call(deselectedMessage, val);
        return;
    }
    listener->call(message, val);
    // Closed after the call, so the gate is still open for other toggles that the listener's
    // method switches.
    GlobalVariables::canButtonClick = false;
}

void UI_CustomToggleButton::ToggleOnOff(bool val) {
    UI_ToggleButton::ToggleOnOff(val);
    CheckTitle(val);
}
void UI_CustomToggleButton::onClicked(bool val) {
    UI_ToggleButton::onClicked(val);
    // Runs even if the change was not heard, so the title follows the real state of the toggle.
    CheckTitle(IsOn());
}
void UI_CustomToggleButton::CheckTitle(bool val) { txtTitle->colour = val ? colorActive : colorDisabled; }

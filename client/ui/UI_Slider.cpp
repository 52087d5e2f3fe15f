/*
 * Passes the values of the engine's slider to a listener, a label and a sound. created() hooks
 * onChange, and onValueChanged() then serves the three in that order, leaving out whichever is not
 * set. Without a slider the setters do nothing and Value() is 0.
 */
#include "client/ui/UI_Slider.h"

#include <fmt/format.h>

#include "client/ui/SoundManager.h"
#include "client/ui/findHandler.h"

SCRIPT(UI_Slider, Script, txtValue, audioValueChanged, message, onValueChanged)

void UI_Slider::created() {
    if (!slider) return;
    slider->onChange = [this](float val) { onValueChanged(val); };
    // The hook reports changes only, so the starting value is written here.
    if (txtValue) txtValue->text = fmt::format("{}", slider->value());
}

float UI_Slider::Value() const { return slider ? slider->value() : 0; }
void UI_Slider::Value(float val) {
    if (slider) slider->set(val);
}
void UI_Slider::SetRange(float minimum, float maximum) {
    if (slider) slider->setRange(minimum, maximum);
}
void UI_Slider::SetInteractable(bool val) {
    if (slider) slider->interactable = val;
}

void UI_Slider::boundTo(Component& owner, std::string_view field) { findHandler(owner, field, listener, message); }
void UI_Slider::AddEventListener(SceneObject& to, std::string method) {
    listener = &to;
    message = std::move(method);
}

void UI_Slider::onValueChanged(float val) {
    // Called before the label is written, so a text the listener gives the label is overwritten.
    if (listener) listener->callRequired(message, val);
    if (txtValue) txtValue->text = fmt::format("{}", val);
    if (audioValueChanged.empty()) return;
    the<SoundManager>().PlayAudioClip(audioValueChanged);
}

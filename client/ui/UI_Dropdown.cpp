/*
 * Passes choices from the engine's drop-down to a listener. created() hooks onChange, so a new
 * index runs through onValueChanged() to the listener's method named in message. Without a
 * dropdown the setters do nothing and Text() is empty.
 */
#include "client/ui/UI_Dropdown.h"

#include "client/ui/findHandler.h"

SCRIPT(UI_Dropdown, Script, message)

void UI_Dropdown::created() {
    if (dropdown) dropdown->onChange = [this](int index) { onValueChanged(index); };
}

void UI_Dropdown::Value(int index) {
    if (dropdown) dropdown->set(index);
}
std::string UI_Dropdown::Text() const {
    // A negative index turns into a huge unsigned number, so the one comparison with size() covers
    // both ends.
    const auto index = static_cast<std::size_t>(Value());
    return dropdown && index < dropdown->options.size() ? dropdown->options[index] : "";
}
void UI_Dropdown::SetInteractable(bool val) {
    if (dropdown) dropdown->interactable = val;
}
void UI_Dropdown::SetNewValues(std::vector<std::string> values) {
    if (dropdown) dropdown->setOptions(std::move(values));
}

void UI_Dropdown::boundTo(Component& owner, std::string_view field) { findHandler(owner, field, listener, message); }
void UI_Dropdown::AddEventListener(SceneObject& to, std::string method) {
    listener = &to;
    message = std::move(method);
}
void UI_Dropdown::onValueChanged(int val) {
    if (listener) listener->callRequired(message, val);
}

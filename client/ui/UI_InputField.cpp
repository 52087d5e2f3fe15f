#include "client/ui/UI_InputField.h"

#include "client/text/MMText.h"

SCRIPT(UI_InputField, Script)

void UI_InputField::started() {
    if (!inputField) return;
    inputField->onDown = [this] { OnPointerDown(); };
    if (!inputField->shown) inputField->shown = [](const std::string& text) { return MMText::shownText(text); };
}

std::string UI_InputField::Text() const { return inputField ? inputField->text : ""; }
void UI_InputField::Text(const std::string& text) {
    if (inputField) inputField->set(text);
}
void UI_InputField::SetInteractable(bool val) {
    if (inputField) inputField->interactable = val;
}

void UI_InputField::AddEventListener(SceneObject& to, std::string method) {
    listener = &to;
    message = std::move(method);
}
void UI_InputField::AddSubmitListener(SceneObject& to, std::string method) {
    listener = &to;
    submitMessage = std::move(method);
}

void UI_InputField::OnPointerDown() {
    if (listener) listener->call(message);
}

void UI_InputField::OnSubmit(std::string strText) {
    Text(strText);
    if (listener) listener->callRequired(submitMessage, strText);
}

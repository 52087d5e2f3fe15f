#include "client/ui/UI_InputField.h"

#include "client/text/MMText.h"
#include "client/ui/HUDBox.h"
#include "client/ui/Menu.h"
#include "client/ui/cursor.h"

SCRIPT(UI_InputField, Script)

// The enter key presses the golden button of the box or screen, unless somebody wants the text. False: neither.
static bool submit(UI_InputField& field) {
    if (field.listener && !field.submitMessage.empty()) return field.OnSubmit(field.Text()), true;
    auto* pane = field.object().parent();
    while (pane && !pane->get<HUDBox>() && !pane->get<Menu>()) pane = pane->parent();
    if (!pane) return false;
    for (auto* button : pane->below<Button>())
        if (auto* picture = button->object().get<Picture>(); picture && picture->sprite == "button-gold") {
            if (button->interactable) button->tapped({});
            return true;
        }
    return false;
}

void UI_InputField::started() {
    if (!inputField) return;
    inputField->onDown = [this] { OnPointerDown(); };
    inputField->onSubmit = [this](auto&) {
        if (submit(*this)) focusAgain(*this, *inputField);
    };
    inputField->shown = &MMText::shownText;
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

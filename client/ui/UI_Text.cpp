/*
 * Keeps a label and its placeholder in step and hands a submitted text to the listener.
 */
#include "client/ui/UI_Text.h"

SCRIPT(UI_Text, Script, txtPlaceHolder)

std::string UI_Text::Text() const { return text ? text->text : ""; }

void UI_Text::Text(const std::string& value) {
    if (text) text->text = value;
    // Reads the label back instead of testing value: without a label the placeholder stays in
    // view.
    if (txtPlaceHolder) txtPlaceHolder->object().setActive(Text().empty());
}

void UI_Text::AddEventListener(SceneObject& to, std::string method) {
    listener = &to;
    submitMessage = std::move(method);
}

void UI_Text::OnSubmit(std::string strText) {
    if (listener) listener->callRequired(submitMessage, strText);
}

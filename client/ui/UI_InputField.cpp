/*
 * Connects a text field with its listener, its neighbours and the enter key. started() hooks the
 * field: a press goes to OnPointerDown(), the enter key to submit(). That either hands the text to
 * the listener or looks through the surrounding box for the next field or a button. One listener
 * serves both the press and the submitted text, under two method names.
 */
#include "client/ui/UI_InputField.h"

#include "client/text/MMText.h"
#include "client/ui/HUDBox.h"
#include "client/ui/Menu.h"
#include "client/ui/cursor.h"
#include "engine/interface/input.h"

SCRIPT(UI_InputField, Script, bPays)

// The enter key leads to the next empty field, or presses the button of this one: the golden one that comes before
// another field, or else the plain one beside it. Unless somebody wants the text, or the button would cost money.
// False: nothing.
static bool submit(UI_InputField& field) {
    if (field.listener && !field.submitMessage.empty()) return field.OnSubmit(field.Text()), true;
    // Climbs to the nearest HUDBox or Menu, so that the search stays within the box the field
    // belongs to.
    auto* pane = field.object().parent();
    while (pane && !pane->get<HUDBox>() && !pane->get<Menu>()) pane = pane->parent();
    if (!pane) return false;
    Button* button = nullptr;
    // bBehind holds for all parts after this field, bBeside only for the one directly after it.
    bool bBehind = false, bBeside = false;
    for (auto* part : pane->below<Touchable>()) {
        if (part == field.inputField.get()) {
            bBehind = bBeside = true;
            continue;
        }
        if (!bBehind) continue;
        if (auto* next = part->object().get<TextField>()) {
            // A button found before another field belongs to this one, so the search ends even if
            // that field is empty.
            if (button) break;
            if (next->interactable && next->text.empty()) return client().input->focusOn(next), true;
        }
        const auto* picture = part->object().get<Picture>();
        auto* found = picture ? part->object().get<Button>() : nullptr;
        const bool bGolden = found && picture->sprite == "button-gold";
        // A golden button replaces a plain one found earlier: with field, plain, golden in a row
        // the golden one is pressed; with field, plain, field it is the plain one.
        if (bGolden || (found && bBeside && picture->sprite == "button-plain")) button = found;
        if (bGolden) break;
        bBeside = false;
    }
    // Checked after the loop, so a paying field still leads on to the next empty one.
    if (field.bPays) return false;
    if (button && button->interactable) button->tapped({});
    // True for a button that is not interactable too, although it was not pressed.
    return button;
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
    // Replaces the listener of AddEventListener() as well, so both methods must be on the same
    // object.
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

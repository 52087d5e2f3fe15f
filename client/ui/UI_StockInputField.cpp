/*
 * Reports selection and submission of a text field to its listener and moves the focus on.
 * created() sets the hooks of the field itself; OnSubmit() calls the listener and then goes to the
 * field that nextField() picks by its place on the screen.
 */
#include "client/ui/UI_StockInputField.h"

#include "client/text/MMText.h"
#include "client/ui/cursor.h"
#include "engine/interface/input.h"
#include "engine/interface/placement.h"

SCRIPT(UI_StockInputField, TextField)

void UI_StockInputField::created() {
    onSelect = [this](auto&) { OnSelect(); };
    onSubmit = [this](auto&) { OnSubmit(); };
    shown = &MMText::shownText;
}

void UI_StockInputField::AddEventListener(SceneObject& to, std::string selected, std::string submitted) {
    listener = &to;
    onSelectMessage = std::move(selected);
    onSubmitMessage = std::move(submitted);
    if (onEndEdit) onEndEdit(text);
}

void UI_StockInputField::OnSelect() {
    if (listener) listener->call(onSelectMessage, this);
}

void UI_StockInputField::OnSubmit() {
    // Chosen before the listener runs, so what its method moves or hides doesn't alter the choice.
    const Ref<TextField> next = nextField();
    if (listener) listener->call(onSubmitMessage, this);
    client().input->focusOn(next);
    if (!next) focusAgain(*this, *this);  // for the next line
}

// The nearest one to the right, else below.
TextField* UI_StockInputField::nextField() const {
    const Place here = placeOf(object());
    TextField* best = nullptr;
    float least = 0;
    for (auto* field : client().root.below<TextField>()) {
        if (field == this) continue;
        const Vec2 way = placeOf(field->object()).centre() - here.centre();
        // Right means within one height of this field's centre line, below within one width of it;
        // y grows upwards.
        const bool right = way.x > 0 && std::abs(way.y) < here.box.h, below = way.y < 0 && std::abs(way.x) < here.box.w;
        if (!right && !below) continue;
        // way.y is negative below, so a field 50 lower gets the screen width plus 50, while one
        // 200 to the right gets 200.
        const float distance = right ? way.x : referenceScreen.x - way.y;  // all to the right come first
        if (best && distance >= least) continue;
        best = field;
        least = distance;
    }
    return best;
}

/*
 * Both functions move the cursor only while no field has it.
 */
#include "client/ui/cursor.h"

#include "engine/interface/input.h"

void focusFirstField(SceneObject& pane) {
    if (client().input->focus()) return;
    for (auto* field : pane.below<TextField>())
        if (field->interactable) return client().input->focusOn(field);
}

void focusAgain(Script& owner, TextField& field) {
    constexpr double boxesHaveClosed = 0.1;
    // The field may be gone or out of reach after the delay, so it is checked then.
    owner.callLater(boxesHaveClosed, [field = Ref(&field)] {
        if (field && !client().input->focus() && isInReach(*field)) client().input->focusOn(field);
    });
}

#pragma once
#include "engine/engine.h"

// Puts the cursor into the first text field of a box or screen, so that one can type at once.
void focusFirstField(SceneObject& pane);
// Gives it back to a field that was submitted, unless that has closed its box. `owner` is a script of that box.
void focusAgain(Script& owner, TextField& field);

#pragma once

class SceneObject;

// Puts the cursor into the first text field of a box or screen, so that one can type at once.
void focusFirstField(SceneObject& pane);

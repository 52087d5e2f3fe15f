#pragma once
#include "client/ui/TouchInfo.h"
#include "engine/engine.h"

// Announces touches on the bus: "ClickedOnScreen" with the place on the screen, "ClickOnEmptyArea" where nothing tagged
// "UI" lies, and "CancelledOnScreen" with a place in the world when a finger is lifted.
class InputManager : public Script {
public:
    static InputManager* instance() { return sceneSingleton<InputManager>(); }

    void eachFrame() override;
    void eachFrameOfMouse();  // the same for a mouse alone; a window gives it as a finger, so nothing calls this

    Vec3 curTouchPos;
};

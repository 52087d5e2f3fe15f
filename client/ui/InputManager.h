#pragma once
#include "client/ui/TouchInfo.h"
#include "engine/engine.h"

// Announces touches on the bus: "ClickedOnScreen" with the place on the screen, "ClickOnEmptyArea" where nothing tagged
// "UI" lies, and "CancelledOnScreen" with a place in the world when a finger is lifted.
class InputManager : public Script {
public:
    static InputManager* instance() { return sceneSingleton<InputManager>(); }

    void eachFrame() override;

    Vec3 curTouchPos;
};

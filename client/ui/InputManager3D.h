#pragma once
#include "client/ui/TouchInfo.h"
#include "engine/engine.h"

// Follows the first finger over the touchable things of the table and tells them, and the bus, what it does:
// ClickedOnObject3D, HoldOnObject3D and ExitOnObject3D are called on the thing itself.
class InputManager3D : public Script {
public:
    static InputManager3D* instance() { return sceneSingleton<InputManager3D>(); }

    void eachFrame() override;
    void eachFrameOfMouse();  // the same for a mouse alone; a window gives it as a finger, so nothing calls this

    Vec3 curTouchPos;
    Ref<SceneObject> lastTouchedObj;  // held just now

private:
    void hold(const Ref<SceneObject>& hit, const TouchInfo3D&);
    void leave();
};

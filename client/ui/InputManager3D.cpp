/*
 * Finds the thing under the first finger in each frame, tells it that it is held, and then
 * announces on the bus what the finger did. lastTouchedObj carries the held thing from one frame
 * to the next, so that leave can tell it when the finger slides off into nothing or lifts.
 */
#include "client/ui/InputManager3D.h"

#include "client/ui/Messenger.h"
#include "engine/interface/input.h"

SCRIPT(InputManager3D, Script)

void InputManager3D::leave() {
    // The field is emptied before the call, so a thing hears of one exit once, even if its answer
    // leads back here.
    if (const Ref<SceneObject> left = std::exchange(lastTouchedObj, nullptr)) left->call("ExitOnObject3D");
}

void InputManager3D::hold(const Ref<SceneObject>& hit, const TouchInfo3D& info) {
    if (!hit) return leave();
    hit->call("HoldOnObject3D", info);
    lastTouchedObj = hit;
}

void InputManager3D::eachFrame() {
    // Without a touch curTouchPos keeps the last place.
    if (client().input->touches().empty()) return;
    const Touch touch = client().input->touches().front();
    curTouchPos = touch.position;
    const TouchInfo3D info{nullptr, touch.position, touch.phase == Touch::Cancelled ? 0 : touch.finger};
    const Ref<SceneObject> hit = touchedAt(client().root, touch.position);
    // This runs before the phases are told apart, so a thing hears HoldOnObject3D before
    // ClickedOnObject3D, and once more in the frame of the release.
    hold(hit, info);
    switch (touch.phase) {
        case Touch::Began:
            if (hit) hit->call("ClickedOnObject3D", info);
            Messenger<TouchInfo3D>::Invoke("ClickedOnScreen3D", info);
            break;
        case Touch::Moved:
            Messenger<Vec2>::Invoke("MovedOnArea3D", touch.movement);
            break;
        case Touch::Stationary:
            break;
        case Touch::Ended:
        case Touch::Cancelled:
            Messenger<TouchInfo3D>::Invoke("CancelledOnScreen3D", info);
            // If the finger lifts over nothing, hold has already sent the exit and this does
            // nothing.
            leave();
            break;
    }
}

void InputManager3D::eachFrameOfMouse() {
    for (const Vec2 at : std::vector(client().input->rightClicks()))
        Messenger<TouchInfo3D>::Invoke("RightClickedOnScreen3D", {nullptr, at, 0});
    for (auto& touch : std::vector(client().input->touches())) {
        if (touch.finger != 0) continue;
        curTouchPos = touch.position;
        const TouchInfo3D info{nullptr, touch.position, 0};
        if (touch.phase == Touch::Ended || touch.phase == Touch::Cancelled) {
            Messenger<TouchInfo3D>::Invoke("CancelledOnScreen3D", info);
            leave();
            // Unlike in eachFrame, a release sends no last hold to the thing under the pointer.
            continue;
        }
        const Ref<SceneObject> hit = touchedAt(client().root, touch.position);
        if (hit && touch.phase == Touch::Began) hit->call("ClickedOnObject3D", info);
        hold(hit, info);
        Messenger<Vec2>::Invoke("HoldOnScreen3D", touch.position);
    }
}

/*
 * Turns the touches of each frame into messages on the bus. A finger that comes down is announced
 * as a click, and a second time if no interface lies under it; one that lifts or is cancelled is
 * announced as cancelled. Moving and resting fingers send nothing.
 */
#include "client/ui/InputManager.h"

#include <algorithm>

#include "client/ui/Messenger.h"
#include "engine/interface/input.h"

SCRIPT(InputManager, Script)

static bool onInterface(Vec2 position) {
    const auto hit = allTouchedAt(client().root, position);
    // Looks at everything under the point, so an interface element counts even when something
    // untagged lies over it.
    return std::any_of(hit.begin(), hit.end(), [](auto* o) { return o->tag == "UI"; });
}

void InputManager::eachFrame() {
    // Walks a copy, so a listener that changes the list of touches cannot upset the loop.
    for (auto& touch : std::vector(client().input->touches())) {
        const bool cancelled = touch.phase == Touch::Cancelled;
        // A cancelled touch is reported as finger 0, whichever finger it was.
        const TouchInfo info{nullptr, touch.position, cancelled ? 0 : touch.finger};
        if (cancelled || touch.phase == Touch::Ended) {
            Messenger<TouchInfo>::Invoke("CancelledOnScreen", info);
        } else if (touch.phase == Touch::Began) {
            Messenger<TouchInfo>::Invoke("ClickedOnScreen", info);
            if (onInterface(touch.position)) return;  // the other fingers of this frame are not looked at
            Messenger<TouchInfo>::Invoke("ClickOnEmptyArea", info);
        }
    }
}

void InputManager::eachFrameOfMouse() {
    const auto clicked = [](Vec2 at) { Messenger<TouchInfo>::Invoke("ClickedOnScreen", {nullptr, at, 0}); };
    // A right click is announced as a click only: it neither sets curTouchPos nor counts as a
    // click on an empty area.
    for (const Vec2 at : std::vector(client().input->rightClicks())) clicked(at);
    for (auto& touch : std::vector(client().input->touches())) {
        if (touch.finger != 0 || touch.phase != Touch::Began) continue;
        curTouchPos = touch.position;
        clicked(touch.position);
        if (!onInterface(touch.position))
            Messenger<TouchInfo>::Invoke("ClickOnEmptyArea", {nullptr, touch.position, 0});
    }
}

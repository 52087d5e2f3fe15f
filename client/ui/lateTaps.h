#pragma once
#include "client/ui/HUDBox.h"

// For a box that comes by itself, as soon as it is shown: whoever taps at that moment means what lay there before.
inline Schedule::Call takesTapsLater(HUDBox& box) {
    constexpr double reaction = 0.5;
    box.canvasGroup->interactable = false;
    return box.callLater(reaction, [&box] { box.canvasGroup->interactable = box.IsOpen(); });
}

#pragma once
#include "engine/engine.h"

// A row of buttons that comes to rest with the nearest one on a mark while it is dragged.
class UI_SnapScrollRect : public Script {
public:
    void LerpToButton(int position);
    void StartDrag() { dragging = true; }
    void EndDrag() { dragging = false; }

    void started() override;
    void eachFrame() override;

    Ref<SceneObject> panel, center;
    Refs<SceneObject> buttons;  // at least two
    std::vector<float> distances;
    bool dragging = false;
    int btnDistance = 0;
    int btnMinNum = 0;  // the nearest one
};

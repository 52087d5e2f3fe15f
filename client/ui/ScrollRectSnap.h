#pragma once
#include "engine/engine.h"

// A row of buttons that always glides until the nearest one lies on the mark. It may go round endlessly.
class ScrollRectSnap : public Script {
public:
    void GoToIndex(int index);
    void LerpToTrans(int position);
    void StartDrag() { dragging = true; }
    void EndDrag() { dragging = false; }

    void started() override;
    void eachFrame() override;

    Ref<SceneObject> panel, center;
    Refs<SceneObject> transforms;  // the buttons, at least two
    bool bUnlimitedScrolling = false;
    std::vector<float> distReposition;  // from each button to the mark
    bool dragging = false;
    int btnDistnace = 0;
    int minButtonNum = 0;
};

#pragma once
#include "engine/engine.h"

// After a content has changed its size: puts its top edge, its left edge or a point a third up at its anchor.
class ContentSizeTopper : public Script {
public:
    void AssignPosition() { AssignPosition(true); }
    void AssignPosition(bool bAnimated);

    void enabled() override;

    bool bBottom = false, bLeft = false;
};

#pragma once
#include "engine/engine.h"

// A panel that leans towards the pointer, as far as a flat picture can: the side that turns away grows narrower.
class UI_TiltWindow : public Script {
public:
    void started() override;
    void eachFrame() override;

    Vec2 range{5, 3};  // degrees at the edge of the screen
    Vec2 mRot;         // where the pointer is, smoothed: from -1 to 1

private:
    Vec2 size_{1, 1}, place_;
};

#pragma once
#include "engine/drawing/painting.h"
#include "engine/physics/Eye.h"

// A die in its place in space.
class DieView : public Painting {
public:
    void Show(const Eye&, Vec3 position, const Stance&, float halfWidth);
    Surface paint(int width, int height) override;

private:
    Stance shown_;  // before who looks at it
    Surface picture_;
};

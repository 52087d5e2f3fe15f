#pragma once
#include "engine/drawing/surface.h"
#include "engine/physics/stance.h"

// The pips on the sides that a die turns to its right, left, up, down, forward and backward. Opposite ones add up to 7.
inline constexpr int pipsOnSide[] = {6, 1, 3, 4, 5, 2};

// A die as somebody sees it who looks forward. The picture leaves room for its corners: it is so many times as wide as
// half an edge.
inline constexpr float diePictureWidth = 3.5f;
Surface drawDie(const Stance&, int pixels);

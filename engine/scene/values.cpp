/*
 * Turns colour parts into bytes.
 */
#include "engine/scene/values.h"

#include <algorithm>
#include <cmath>

// Clamped first, lest the byte wrap: 1.2 gives 255, 0.5 gives 128.
static std::uint8_t part(float x) { return static_cast<std::uint8_t>(std::lround(std::clamp(x, 0.f, 1.f) * 255)); }

Colour Colour::of(float r, float g, float b, float a) { return {part(r), part(g), part(b), part(a)}; }
Colour Colour::faded(float alpha) const { return {r, g, b, part(alpha)}; }

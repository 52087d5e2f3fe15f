#pragma once
#include <pugixml.hpp>

#include "engine/drawing/surface.h"

// A plate of any size from the <layer>s of its description, the lowest first. Each is a rectangle with rounded corners:
// `inset` from the edges (top right bottom left) and `radius` in units, colours from `top` to `bottom`, an `edge` of
// `width` units.
Surface drawPlate(pugi::xml_node, int width, int height, float pixelsPerUnit);

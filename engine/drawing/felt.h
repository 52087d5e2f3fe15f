#pragma once
#include <string>

#include "engine/drawing/surface.h"

// Cloth, lit from above: "felt" behind the screens, and a shade of it for each place where one can play
// ("felt_Mandalay").
bool isFelt(const std::string& name);
Surface drawFelt(const std::string& name, int width, int height);

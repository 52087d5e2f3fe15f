#pragma once
#include <map>
#include <string>

#include "engine/drawing/surface.h"

// Draws what stands inside an <svg> element.
struct View {
    float width = 100, height = 100;
    bool keepsShape = true;  // else it is stretched
};
Surface drawVectors(const std::string& shapes, View, int width, int height);

// Puts values in the place of $names: colours, as a rule.
std::string withValues(std::string shapes, const std::map<std::string, std::string>& values);

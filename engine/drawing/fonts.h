#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/drawing/surface.h"
#include "engine/scene/values.h"

class Label;

// The game's font, in two weights for both languages. Sizes are in units of the reference screen unless said.
struct TextStyle {
    bool bold = false;
    float size = 36;
};
TextStyle styleOf(const Label&);
inline float lineHeight(const TextStyle& style) { return style.size * 1.5f; }

// The text without what can't be drawn: no letter of the font, and no smiley or other sign that a drawing stands for.
std::string drawable(std::string_view text);

float textWidth(std::string_view text, const TextStyle&);
// The lines of a wrapping label in a rectangle of this width.
const std::vector<std::string>& linesOf(const Label&, float width);
// How high the text of a label is in a rectangle of this width.
float textHeight(const Label&, float width);

// One line in its colour, `pixels` being the font's size on the surface; its baseline lies at the same height in every
// picture of a size. None for a text without letters.
Surface drawLine(const std::string& text, bool bold, int pixels, Colour);

// Writes on a picture, the letters themselves centred on a point of it and of this height; both in parts of the
// picture.
void writeInto(SDL_Surface&, const std::string& text, Vec2 centre, float height, Colour);

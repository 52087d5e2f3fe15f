#pragma once
#include <string>
#include <vector>

#include "engine/drawing/surface.h"

// The game's own pictures, drawn from assets/pictures at the size in which they are seen:
//   NAME.svg       a vector drawing, which keeps its shape
//   plates.xml     plates of any size, from rounded layers measured in units of the reference screen
//   signs.xml      which of them take the place of what people write
//   sets.xml       families of pictures, composed from the drawings in parts/ and coloured
// and the cards by their names, as Heart_Ace and CardBack.
// None when there is no picture of this name.
Surface drawPicture(const std::string& name, int width, int height, float pixelsPerUnit);
bool hasPicture(const std::string& name);

// The shapes of a drawing in parts/, with $names where their colours belong.
const std::string& pictureOfPart(const std::string& name);

// The drawing that stands for a smiley or another sign that people write; empty: none.
const std::string& pictureOfSign(char32_t);

// Of the plates, drawings and sets, in their order.
std::vector<std::string> pictureNames();

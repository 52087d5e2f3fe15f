#pragma once
#include <string>

#include "engine/drawing/surface.h"

// The playing cards: faces by their names ("Heart_Ace", "Spade_Ten"), and "CardBack", which comes in a colour for each
// place where one can play ("CardBack_Mandalay").
bool isCard(const std::string& name);
Surface drawCard(const std::string& name, int width, int height);

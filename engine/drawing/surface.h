#pragma once
#include <SDL.h>

#include <memory>

#include "engine/scene/values.h"

// Pixels that are drawn on or from, always 0xAARRGGBB.
using Surface = std::shared_ptr<SDL_Surface>;

Surface makeSurface(int width, int height);  // transparent
Surface adopt(SDL_Surface*);                 // takes it over, converted where needed; none stays none

std::uint32_t pixelOf(Vec3 colour, float alpha);  // from parts between 0 and 1

inline std::uint32_t* row(const SDL_Surface& s, int y) {
    return reinterpret_cast<std::uint32_t*>(static_cast<char*>(s.pixels) + static_cast<std::ptrdiff_t>(y) * s.pitch);
}

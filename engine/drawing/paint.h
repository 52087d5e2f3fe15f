#pragma once
#include "engine/drawing/surface.h"
#include "engine/scene/values.h"

// From the pixels of a picture to those of the surface that it is put on; both count from the upper left corner.
struct Spot {
    float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;
    bool operator==(const Spot&) const = default;
    Vec2 at(Vec2 p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
};

// One picture on the screen.
struct Stroke {
    Surface picture;  // none: a plain colour
    Vec2 size;        // of the picture, in its own pixels
    Spot spot;
    Colour colour;  // each pixel is multiplied by it
    SDL_Rect clip{};

    bool operator==(const Stroke&) const;
    SDL_Rect bounds() const;     // what it can touch, within its clip
    bool hides(SDL_Rect) const;  // covers all of it, and nothing shows through
};

bool operator==(const SDL_Rect&, const SDL_Rect&);

void paint(SDL_Surface& on, const Stroke&, SDL_Rect within);

// Remembers whether a picture has no see-through pixel, which makes it quicker to put.
void markOpaque(SDL_Surface&);  // a finished picture, or the part of it that hides what lies behind
// Copies cut to a circle or, clockwise from the top, to a part of it.
Surface cutRound(const Surface&);
Surface cutSector(const Surface&, float part);

#include "engine/drawing/surface.h"

#include <new>

Surface makeSurface(int width, int height) {
    auto* s = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888);
    if (!s) throw std::bad_alloc();
    return {s, SDL_FreeSurface};
}

Surface adopt(SDL_Surface* s) {
    if (s && s->format->format != SDL_PIXELFORMAT_ARGB8888) {
        auto* converted = SDL_ConvertSurfaceFormat(s, SDL_PIXELFORMAT_ARGB8888, 0);
        SDL_FreeSurface(s);
        s = converted;
    }
    return {s, SDL_FreeSurface};
}

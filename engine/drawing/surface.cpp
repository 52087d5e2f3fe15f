#include "engine/drawing/surface.h"

#include <algorithm>
#include <new>

// SDL shares the descriptions of pixel formats between all surfaces, whatever their thread. These stay for the whole
// run, so that no thread frees what another one reads.
static const bool formatsStay = [] {
    for (const Uint32 format :
         {Uint32(SDL_PIXELFORMAT_ARGB8888), Uint32(SDL_PIXELFORMAT_ABGR8888), Uint32(SDL_PIXELFORMAT_RGB24),
          Uint32(SDL_PIXELFORMAT_BGR24), Uint32(SDL_PIXELFORMAT_RGB888)})
        if (!SDL_AllocFormat(format)) return false;
    return true;
}();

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

std::uint32_t pixelOf(Vec3 colour, float alpha) {
    const auto part = [](float v) { return static_cast<std::uint32_t>(std::clamp(v, 0.f, 1.f) * 255 + .5f); };
    return part(alpha) << 24 | part(colour.x) << 16 | part(colour.y) << 8 | part(colour.z);
}

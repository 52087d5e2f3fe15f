#include "engine/drawing/paint.h"

#include <algorithm>
#include <cmath>
#include <numbers>

// Loops over pixels, which tests run without the compiler's optimisation.
#pragma GCC optimize("O2")

bool operator==(const SDL_Rect& a, const SDL_Rect& b) { return a.x == b.x && a.y == b.y && a.w == b.w && a.h == b.h; }

bool Stroke::operator==(const Stroke& o) const {
    return picture == o.picture && spot == o.spot && size == o.size && colour == o.colour && ::operator==(clip, o.clip);
}

// Upright, and as large as it was drawn but for a rounding.
static bool copies(const Stroke& s) {
    return s.spot.b == 0 && s.spot.c == 0 && s.spot.a > 0 && s.spot.d > 0 && std::abs(s.spot.a - 1) * s.size.x < .8f &&
           std::abs(s.spot.d - 1) * s.size.y < .8f;
}

static SDL_Rect whole(const Stroke& s) {
    if (s.picture && copies(s))
        return {static_cast<int>(std::lround(s.spot.x)), static_cast<int>(std::lround(s.spot.y)), s.picture->w,
                s.picture->h};
    const Vec2 corners[] = {s.spot.at({0, 0}), s.spot.at({s.size.x, 0}), s.spot.at({0, s.size.y}), s.spot.at(s.size)};
    float left = corners[0].x, right = left, top = corners[0].y, bottom = top;
    for (auto& p : corners) {
        left = std::min(left, p.x), right = std::max(right, p.x);
        top = std::min(top, p.y), bottom = std::max(bottom, p.y);
    }
    if (!s.picture) {
        const int x = static_cast<int>(std::lround(left)), y = static_cast<int>(std::lround(top));
        return {x, y, static_cast<int>(std::lround(right)) - x, static_cast<int>(std::lround(bottom)) - y};
    }
    const int x = static_cast<int>(std::floor(left)) - 1, y = static_cast<int>(std::floor(top)) - 1;
    return {x, y, static_cast<int>(std::ceil(right)) + 1 - x, static_cast<int>(std::ceil(bottom)) + 1 - y};
}

SDL_Rect Stroke::bounds() const {
    const SDL_Rect all = whole(*this);
    SDL_Rect seen;
    return SDL_IntersectRect(&all, &clip, &seen) ? seen : SDL_Rect{};
}

static bool isOpaque(SDL_Surface* s) {
    SDL_BlendMode mode{};
    SDL_GetSurfaceBlendMode(s, &mode);
    return mode == SDL_BLENDMODE_NONE;
}

bool Stroke::hides(SDL_Rect r) const {
    if (colour.a < 255 || (picture && (!isOpaque(picture.get()) || !copies(*this)))) return false;
    const auto b = bounds();
    return b.x <= r.x && b.y <= r.y && b.x + b.w >= r.x + r.w && b.y + b.h >= r.y + r.h;
}

void markOpaque(SDL_Surface& s) {
    for (int y = 0; y < s.h; ++y)
        for (int x = 0; x < s.w; ++x)
            if (row(s, y)[x] < 0xFF000000u) return;
    SDL_SetSurfaceBlendMode(&s, SDL_BLENDMODE_NONE);
}

// The mean of two pixels, `part` of 256 being the second one's; two channels in one multiplication.
static std::uint32_t between(std::uint32_t a, std::uint32_t b, std::uint32_t part) {
    constexpr std::uint32_t mask = 0x00FF00FFu;
    const std::uint32_t even = ((a & mask) * (256 - part) + (b & mask) * part) >> 8 & mask;
    const std::uint32_t odd = ((a >> 8 & mask) * (256 - part) + (b >> 8 & mask) * part) & ~mask;
    return even | odd;
}

static void paintPlain(SDL_Surface& on, const Stroke& s, const SDL_Rect& area) {
    const auto& c = s.colour;
    const std::uint32_t over = static_cast<std::uint32_t>(c.r) << 16 | static_cast<std::uint32_t>(c.g) << 8 | c.b;
    const std::uint32_t part = c.a + (c.a >> 7);
    for (int y = area.y; y < area.y + area.h; ++y)
        for (auto *p = row(on, y) + area.x, *end = p + area.w; p < end; ++p) *p = between(*p, over, part) | 0xFF000000u;
}

// The mean of the four pixels around a point, where some are see-through: those count by how much is seen of them.
static std::uint32_t blend(const std::uint32_t (&pixels)[4], const float (&share)[4]) {
    float sums[4]{};
    for (int i = 0; i < 4; ++i) {
        const float weight = share[i] * static_cast<float>(pixels[i] >> 24);
        sums[3] += weight;
        for (int c = 0; c < 3; ++c) sums[c] += weight * static_cast<float>(pixels[i] >> 8 * c & 255);
    }
    if (sums[3] < .5f) return 0;
    auto pixel = static_cast<std::uint32_t>(sums[3]) << 24;
    for (int c = 0; c < 3; ++c) pixel |= static_cast<std::uint32_t>(sums[c] / sums[3]) << 8 * c;
    return pixel;
}

static void put(std::uint32_t& on, std::uint32_t pixel, Colour tint) {
    if (pixel >= 0xFF000000u && tint == Colour{}) {
        on = pixel;
        return;
    }
    const std::uint32_t alpha = (pixel >> 24) * tint.a / 255;
    if (tint.r != 255 || tint.g != 255 || tint.b != 255)
        pixel = (pixel >> 16 & 255) * tint.r / 255 << 16 | (pixel >> 8 & 255) * tint.g / 255 << 8 |
                (pixel & 255) * tint.b / 255;
    on = between(on, pixel, alpha + (alpha >> 7)) | 0xFF000000u;
}

// Turned or resized: each pixel takes the mean of the four that it falls between, which also smooths the edges.
static void paintTurned(SDL_Surface& on, const Stroke& s, const SDL_Rect& area) {
    const auto& [a, b, c, d, x0, y0] = s.spot;
    const float determinant = a * d - b * c;
    if (std::abs(determinant) < 1e-6f) return;
    const auto& from = *s.picture;
    const auto pixelAt = [&](int x, int y) {
        return x < 0 || y < 0 || x >= from.w || y >= from.h ? 0 : row(from, y)[x];
    };
    const float stepU = d / determinant, stepV = -b / determinant;
    for (int y = area.y; y < area.y + area.h; ++y) {
        const float px = static_cast<float>(area.x) + .5f - x0, py = static_cast<float>(y) + .5f - y0;
        float u = (d * px - c * py) / determinant + .5f,
              v = (-b * px + a * py) / determinant + .5f;  // one pixel too far
        for (auto *p = row(on, y) + area.x, *end = p + area.w; p < end; ++p, u += stepU, v += stepV) {
            if (u < 0 || v < 0 || u >= static_cast<float>(from.w + 1) || v >= static_cast<float>(from.h + 1)) continue;
            const int column = static_cast<int>(u) - 1, line = static_cast<int>(v) - 1;
            const float fu = u - static_cast<float>(column + 1), fv = v - static_cast<float>(line + 1);
            std::uint32_t four[4];
            if (column >= 0 && line >= 0 && column + 1 < from.w && line + 1 < from.h) {
                const auto *upper = row(from, line) + column, *lower = row(from, line + 1) + column;
                four[0] = upper[0], four[1] = upper[1], four[2] = lower[0], four[3] = lower[1];
            } else {
                for (int i = 0; i < 4; ++i) four[i] = pixelAt(column + i % 2, line + i / 2);
            }
            if ((four[0] | four[1] | four[2] | four[3]) < 0x01000000u) continue;
            if ((four[0] & four[1] & four[2] & four[3]) >= 0xFF000000u) {
                const auto right = static_cast<std::uint32_t>(fu * 256), below = static_cast<std::uint32_t>(fv * 256);
                put(*p,
                    between(between(four[0], four[1], right), between(four[2], four[3], right), below) | 0xFF000000u,
                    s.colour);
            } else {
                put(*p, blend(four, {(1 - fu) * (1 - fv), fu * (1 - fv), (1 - fu) * fv, fu * fv}), s.colour);
            }
        }
    }
}

// A picture that shows through as a whole, as all do while a screen fades.
[[gnu::optimize("O3")]] static void paintFaded(SDL_Surface& on, const Stroke& s, const SDL_Rect& area) {
    const auto to = whole(s);
    const auto share = static_cast<std::uint16_t>(s.colour.a + (s.colour.a >> 7)), rest = std::uint16_t(256 - share);
    const bool opaque = isOpaque(s.picture.get());
    for (int y = area.y; y < area.y + area.h; ++y) {
        const auto* __restrict from = row(*s.picture, y - to.y) + (area.x - to.x);
        auto* __restrict p = row(on, y) + area.x;
        if (opaque) {  // all bytes alike, many at once
            const auto* __restrict over = reinterpret_cast<const std::uint8_t*>(from);
            auto* __restrict bytes = reinterpret_cast<std::uint8_t*>(p);
            for (int i = 0, count = 4 * area.w; i < count; ++i)
                bytes[i] =
                    static_cast<std::uint8_t>(static_cast<std::uint16_t>(bytes[i] * rest + over[i] * share) >> 8);
            continue;
        }
        for (int x = 0, count = area.w; x < count; ++x) {
            const std::uint32_t alpha = (from[x] >> 24) * share >> 8;
            if (alpha) p[x] = between(p[x], from[x], alpha + (alpha >> 7)) | 0xFF000000u;
        }
    }
}

void paint(SDL_Surface& on, const Stroke& s, SDL_Rect within) {
    const auto mine = s.bounds();
    SDL_Rect area;
    if (!SDL_IntersectRect(&mine, &within, &area)) return;
    if (!s.picture) return paintPlain(on, s, area);
    if (!copies(s)) return paintTurned(on, s, area);
    if (s.colour != Colour{} && Colour{s.colour.r, s.colour.g, s.colour.b} == Colour{}) return paintFaded(on, s, area);
    auto* picture = s.picture.get();
    const bool opaque = isOpaque(picture);
    const auto& c = s.colour;
    SDL_SetSurfaceColorMod(picture, c.r, c.g, c.b);
    SDL_SetSurfaceAlphaMod(picture, c.a);
    if (opaque && c.a < 255) SDL_SetSurfaceBlendMode(picture, SDL_BLENDMODE_BLEND);
    SDL_SetClipRect(&on, &area);
    auto to = whole(s);
    SDL_BlitSurface(picture, nullptr, &on, &to);
    SDL_SetClipRect(&on, nullptr);
    if (opaque && c.a < 255) SDL_SetSurfaceBlendMode(picture, SDL_BLENDMODE_NONE);
}

template <class Share>
static Surface cut(const Surface& from, Share shareOf) {
    auto made = makeSurface(from->w, from->h);
    const float centreX = static_cast<float>(from->w) / 2, centreY = static_cast<float>(from->h) / 2;
    for (int y = 0; y < from->h; ++y)
        for (int x = 0; x < from->w; ++x) {
            const std::uint32_t pixel = row(*from, y)[x];
            const float share = shareOf(static_cast<float>(x) + .5f - centreX, static_cast<float>(y) + .5f - centreY);
            const float alpha = static_cast<float>(pixel >> 24) * std::clamp(share, 0.f, 1.f);
            row(*made, y)[x] = static_cast<std::uint32_t>(alpha) << 24 | (pixel & 0xFFFFFFu);
        }
    return made;
}

Surface cutRound(const Surface& from) {
    const float radius = static_cast<float>(std::min(from->w, from->h)) / 2;
    return cut(from, [radius](float x, float y) { return radius - std::sqrt(x * x + y * y) + .5f; });
}

Surface cutSector(const Surface& from, float part) {
    if (part >= 1) return cutRound(from);
    const float angle = part * 2 * std::numbers::pi_v<float>, endX = std::sin(angle), endY = -std::cos(angle);
    const float radius = static_cast<float>(std::min(from->w, from->h)) / 2;
    return cut(from, [=](float x, float y) {
        const float afterTop = x, beforeEnd = endX * y - endY * x;  // distances from the two sides, in pixels
        const float inside = part < .5f ? std::min(afterTop, -beforeEnd) : std::max(afterTop, -beforeEnd);
        return std::min(inside, radius - std::sqrt(x * x + y * y)) + .5f;
    });
}

/*
 * Puts strokes, which are pictures or plain colours, on a surface of 32-bit pixels with alpha in
 * the top byte. `paint` cuts the stroke's bounds to the wanted area and picks the cheapest way: a
 * plain fill, a blit, a fade, a resize or a full turn. `markOpaque` leaves its finding in the
 * blend mode and clip rectangle of a picture, where `hides` and `paint` look for it. The cutting
 * functions at the end make new pictures by lowering alpha.
 */
#include "engine/drawing/paint.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>
#include <numbers>
#include <vector>

// Loops over pixels, which tests run without the compiler's optimisation.
#pragma GCC optimize("O2")

bool operator==(const SDL_Rect& a, const SDL_Rect& b) { return a.x == b.x && a.y == b.y && a.w == b.w && a.h == b.h; }

bool Stroke::operator==(const Stroke& o) const {
    return picture == o.picture && spot == o.spot && size == o.size && colour == o.colour && ::operator==(clip, o.clip);
}

// Upright, and as large as it was drawn but for a rounding.
static bool copies(const Stroke& s) {
    // The far edge may be off by less than .8 pixels: at a width of 100 a scale of 1.007 still
    // counts as a copy, 1.01 does not.
    return s.spot.b == 0 && s.spot.c == 0 && s.spot.a > 0 && s.spot.d > 0 && std::abs(s.spot.a - 1) * s.size.x < .8f &&
           std::abs(s.spot.d - 1) * s.size.y < .8f;
}

// Where the stroke lands before clipping. For a copy this is also the place of the blit, so
// `bounds`, `hides` and the painting agree to the pixel.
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
    // Edges are rounded, not sizes, so two plain areas with a common edge meet without gap or
    // overlap: 10.4 to 20.6 becomes 10 to 21, a width of 11.
    if (!s.picture) {
        const int x = static_cast<int>(std::lround(left)), y = static_cast<int>(std::lround(top));
        return {x, y, static_cast<int>(std::lround(right)) - x, static_cast<int>(std::lround(bottom)) - y};
    }
    // Smoothed edges reach a little beyond the corners, hence one more pixel on each side.
    const int x = static_cast<int>(std::floor(left)) - 1, y = static_cast<int>(std::floor(top)) - 1;
    return {x, y, static_cast<int>(std::ceil(right)) + 1 - x, static_cast<int>(std::ceil(bottom)) + 1 - y};
}

// Empty if nothing is left within the clip; a clip that was never set is empty itself, so such a
// stroke touches nothing.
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

static bool holds(const SDL_Rect& b, const SDL_Rect& r) {
    return b.x <= r.x && b.y <= r.y && b.x + b.w >= r.x + r.w && b.y + b.h >= r.y + r.h;
}

bool Stroke::hides(SDL_Rect r) const {
    if (colour.a < 255 || !holds(bounds(), r)) return false;
    // A plain colour fills its bounds. A picture that is resized or turned never counts as hiding,
    // since its edges are blended.
    if (!picture || !copies(*this)) return !picture;
    if (isOpaque(picture.get())) return true;
    const auto at = whole(*this), part = picture->clip_rect;
    // An unmarked surface has a clip rectangle of its full size, so only a lower one is a mark.
    // The clip of the stroke was already checked through `bounds`.
    return part.h < picture->h && holds({at.x + part.x, at.y + part.y, part.w, part.h}, r);
}

// ANDs all pixels together: the top byte stays 255 only if it is 255 in each. There is no early
// exit, which lets the loop take many pixels at once.
[[gnu::optimize("O3")]] static bool isFull(const std::uint32_t* from, const std::uint32_t* to) {
    std::uint32_t all = ~0u;
    for (; from < to; ++from) all &= *from;
    return all >= 0xFF000000u;
}

// Of a plate with round corners the band between them hides, too. It stands as the clip rectangle, which SDL keeps for
// drawing on a surface, and nobody draws on a finished one.
void markOpaque(SDL_Surface& s) {
    const auto* middle = row(s, s.h / 2);
    int left = s.w / 2, right = left, top = s.h / 2, bottom = top;
    while (left > 0 && middle[left - 1] >= 0xFF000000u) --left;
    while (right < s.w && middle[right] >= 0xFF000000u) ++right;
    // The opaque run through the middle line must have nine tenths of the width, at 200 pixels at
    // least 180; otherwise the picture stays unmarked.
    if ((right - left) * 10 < s.w * 9) return;
    const auto hides = [&](int y) { return isFull(row(s, y) + left, row(s, y) + right); };
    while (top > 0 && hides(top - 1)) --top;
    while (bottom < s.h && hides(bottom)) ++bottom;
    const SDL_Rect part{left, top, right - left, bottom - top};
    // With 60 lines of which the first and last 12 have see-through corners, 36 remain; that is
    // more than half, so the band is kept. A band of full height but not full width leaves no
    // mark, as `hides` could not tell it from an unmarked surface.
    if (part.w == s.w && part.h == s.h)
        SDL_SetSurfaceBlendMode(&s, SDL_BLENDMODE_NONE);
    else if (part.h * 2 > s.h && part.h < s.h)
        SDL_SetClipRect(&s, &part);
}

// The mean of two pixels, `part` of 256 being the second one's; two channels in one multiplication.
[[gnu::always_inline]] static inline std::uint32_t between(std::uint32_t a, std::uint32_t b, std::uint32_t part) {
    // Every other byte is masked out to give each product 16 bits. The weights sum to 256, so 255
    // * 256 still fits; `part` must not exceed 256. For 200 and 100 with a part of 64 the result
    // is 175. The odd channels end up in their own place and need no shift back.
    constexpr std::uint32_t mask = 0x00FF00FFu;
    const std::uint32_t even = ((a & mask) * (256 - part) + (b & mask) * part) >> 8 & mask;
    const std::uint32_t odd = ((a >> 8 & mask) * (256 - part) + (b >> 8 & mask) * part) & ~mask;
    return even | odd;
}

static void paintPlain(SDL_Surface& on, const Stroke& s, const SDL_Rect& area) {
    const auto& c = s.colour;
    const std::uint32_t over = static_cast<std::uint32_t>(c.r) << 16 | static_cast<std::uint32_t>(c.g) << 8 | c.b;
    // Stretches 0..255 to 0..256, so that full alpha replaces the pixel exactly: 127 stays 127,
    // 128 becomes 129 and 255 becomes 256. The same step recurs wherever an alpha serves as a
    // weight.
    const std::uint32_t part = c.a + (c.a >> 7);
    for (int y = area.y; y < area.y + area.h; ++y)
        for (auto *p = row(on, y) + area.x, *end = p + area.w; p < end; ++p) *p = between(*p, over, part) | 0xFF000000u;
}

// ---- turned or resized: each pixel takes the mean of the four that it falls between, which also smooths the edges

namespace {
typedef std::uint8_t Bytes __attribute__((vector_size(8)));
typedef std::uint16_t Words __attribute__((vector_size(16)));  // two pixels side by side, a word for each channel
typedef std::uint64_t Longs __attribute__((vector_size(16)));
}  // namespace

// A number times `eachWord` stands in all four words, one for each channel.
static constexpr std::uint64_t eachWord = 0x0001000100010001, bothAlphas = 0xFF000000FF000000;

// Copied by memcpy, as the address is aligned for one pixel only. On a little-endian machine the
// left pixel is in the low half, just as `paintTurned` puts its pairs together.
static std::uint64_t twoAt(const std::uint32_t* p) {
    std::uint64_t two;
    std::memcpy(&two, p, sizeof two);
    return two;
}
static Words spread(std::uint64_t two) { return __builtin_convertvector(std::bit_cast<Bytes>(two), Words); }
static Words shares(std::uint64_t left, std::uint64_t right) { return std::bit_cast<Words>(Longs{left, right}); }

// The colours in proportion to how much is seen of them.
static Words dimmed(std::uint64_t two) {
    // The three colour words get the alpha as their factor, the top word gets 256 and so keeps the
    // alpha itself. With alpha 128 a colour of 200 becomes (200 * 129 + 128) >> 8 = 101.
    const auto share = [](std::uint64_t alpha) { return (alpha + (alpha >> 7)) * (eachWord >> 16) | 256ull << 48; };
    return (spread(two) * shares(share(two >> 24 & 255), share(two >> 56)) + 128) >> 8;
}

// `right` and `below`: where between them, of 256.
static std::uint32_t meanOf(Words upper, Words lower, std::uint32_t right, std::uint32_t below) {
    const auto down = static_cast<std::uint16_t>(below), up = static_cast<std::uint16_t>(256 - below);
    const Words both = (upper * up + lower * down + 128) >> 8;
    // The left pixel is weighted with 256 - `right`, the right one with `right`. Adding the two
    // halves as whole numbers sums four channels at once; no word carries into the next, since 255
    // * 256 + 128 is below 65536.
    const auto sums = std::bit_cast<Longs>(both * shares((256 - right) * eachWord, right * eachWord));
    std::uint64_t mean = (sums[0] + sums[1] + 128 * eachWord) >> 8 & 255 * eachWord;
    // Packs the four words into four bytes: first into pairs, then the pairs into one pixel.
    mean = (mean | mean >> 8) & 0x0000FFFF0000FFFF;
    return static_cast<std::uint32_t>(mean | mean >> 16);
}

// A pixel with dimmed colours.
static void putOver(std::uint32_t& on, std::uint32_t pixel, Colour tint) {
    if (tint != Colour{}) {
        // Colours take both their tint and its alpha, the alpha takes only the latter; this keeps
        // a dimmed colour in proportion to its alpha.
        const auto part = [&](int shift, int share) {
            return (pixel >> shift & 255) * static_cast<std::uint32_t>(share * tint.a) / (255 * 255) << shift;
        };
        pixel = part(24, 255) | part(16, tint.r) | part(8, tint.g) | part(0, tint.b);
    }
    const std::uint32_t alpha = pixel >> 24;
    // The pixel is simply added, since its colours already hold their share. They are not above
    // its alpha, so the sum with the dimmed ground stays within each byte.
    on = (between(on, 0, alpha + (alpha >> 7)) + pixel) | 0xFF000000u;
}

// Where the middle of a pixel lies in the picture, in 65536 parts of its pixels.
constexpr int parts = 16;
// Shifting right by `parts` rounds down below zero, too: -.25 becomes -16384, which lies in column
// -1, with 192 of 256 on the way to column 0.
static std::int64_t inParts(float pixels) { return std::llround(static_cast<double>(pixels) * (1 << parts)); }

// What keeps its colours may still fade.
[[gnu::always_inline]] static inline void putMean(std::uint32_t& on, std::uint32_t pixel, Colour tint, bool bPlain) {
    // An opaque pixel without tint needs only a mix by the stroke's alpha. A pixel with alpha 0
    // passes both tests by and leaves the ground as it is.
    if (pixel >= 0xFF000000u && bPlain)
        on = between(on, pixel, tint.a + (tint.a >> 7)) | 0xFF000000u;
    else if (pixel >= 0x01000000u)
        putOver(on, pixel, tint);
}
// Alpha has its default on both sides, so only red, green and blue decide.
static bool isPlain(Colour tint) { return Colour{tint.r, tint.g, tint.b} == Colour{}; }

// Pixels of one line with dimmed colours, from `first` on; beyond the picture they are transparent.
static void takeLine(const SDL_Surface& from, int line, int first, std::vector<std::uint32_t>& to) {
    std::fill(to.begin(), to.end(), 0);
    if (line < 0 || line >= from.h) return;
    const int begin = std::max(first, 0), end = std::min(first + static_cast<int>(to.size()), from.w);
    for (int x = begin; x < end; ++x) {
        const auto pixel = row(from, line)[x], alpha = pixel >> 24;
        // `between` scales the alpha as well, so the original one is put back.
        to[x - first] =
            alpha == 255 ? pixel : (between(0, pixel, alpha + (alpha >> 7)) & 0xFFFFFFu) | (pixel & 0xFF000000u);
    }
}

// Treats all bytes alike, whatever their channel. The three buffers must be separate, as
// `__restrict` promises; `upper` and `lower` must be at least as long as `to`.
[[gnu::optimize("O3")]] static void mixLines(const std::vector<std::uint32_t>& upper,
                                             const std::vector<std::uint32_t>& lower, std::uint32_t below,
                                             std::vector<std::uint32_t>& to) {
    const auto* __restrict one = reinterpret_cast<const std::uint8_t*>(upper.data());
    const auto* __restrict other = reinterpret_cast<const std::uint8_t*>(lower.data());
    auto* __restrict mean = reinterpret_cast<std::uint8_t*>(to.data());
    const auto down = static_cast<std::uint16_t>(below), up = static_cast<std::uint16_t>(256 - below);
    for (std::size_t i = 0, count = 4 * to.size(); i < count; ++i)
        mean[i] = static_cast<std::uint8_t>(static_cast<std::uint16_t>(one[i] * up + other[i] * down) >> 8);
}

// Upright, as whatever grows: two lines are mixed once for all pixels of a line on the screen.
static void paintResized(SDL_Surface& on, const Stroke& s, const SDL_Rect& area) {
    const auto& from = *s.picture;
    // Goes back from the middle of a screen pixel to the picture, counted from the middle of its
    // first pixel. At twice the size and `spot.x` 0, screen column 0 gives .5 / 2 - .5 = -.25, a
    // mix with the transparent column before the picture, which smooths the edge.
    const auto left = inParts((static_cast<float>(area.x) + .5f - s.spot.x) / s.spot.a - .5f);
    const auto step = inParts(1 / s.spot.a), right = left + step * (area.w - 1);
    const int first = static_cast<int>(std::max<std::int64_t>(left >> parts, -1)),
              last = static_cast<int>(std::min<std::int64_t>((right >> parts) + 1, from.w));
    if (first >= last) return;
    // Kept between calls to save allocations, and one set for each thread.
    static thread_local std::vector<std::uint32_t> upper, lower, mean;
    for (auto* line : {&upper, &lower, &mean}) line->resize(static_cast<std::size_t>(last - first + 1));
    const bool bPlain = isPlain(s.colour);
    // No line that gets past the test below equals this or follows it, so the first one reads both
    // its lines.
    int held = from.h;
    for (int y = area.y; y < area.y + area.h; ++y) {
        const auto v = inParts((static_cast<float>(y) + .5f - s.spot.y) / s.spot.d - .5f);
        const int line = static_cast<int>(std::clamp<std::int64_t>(v >> parts, -2, from.h));
        if (line < -1 || line >= from.h) continue;
        if (line != held) {
            // One line further down, the old lower line becomes the upper one and only one new
            // line is read.
            line == held + 1 ? upper.swap(lower) : takeLine(from, line, first, upper);
            takeLine(from, line + 1, first, lower);
            held = line;
        }
        mixLines(upper, lower, static_cast<std::uint32_t>(v >> (parts - 8) & 255), mean);
        auto u = left;
        for (auto *p = row(on, y) + area.x, *end = p + area.w; p < end; ++p, u += step) {
            const auto column = (u >> parts) - first;
            // The buffers have one entry more than this range, so `two[1]` exists.
            if (column < 0 || column >= last - first) continue;
            const auto* two = mean.data() + column;
            putMean(*p, between(two[0], two[1], static_cast<std::uint32_t>(u >> (parts - 8) & 255)), s.colour, bPlain);
        }
    }
}

static void paintTurned(SDL_Surface& on, const Stroke& s, const SDL_Rect& area) {
    const auto& [a, b, c, d, x0, y0] = s.spot;
    const float determinant = a * d - b * c;
    // A picture squeezed to a line has no way back from screen to picture and shows nothing.
    if (std::abs(determinant) < 1e-6f) return;
    const auto& from = *s.picture;
    const auto pixelAt = [&](std::int64_t x, std::int64_t y) -> std::uint64_t {
        return x < 0 || y < 0 || x >= from.w || y >= from.h ? 0 : row(from, static_cast<int>(y))[x];
    };
    const bool bPlain = isPlain(s.colour);
    // One pixel to the right on the screen moves this far in the picture. The start is worked out
    // anew for each line, so rounding errors add up along one line only.
    const auto stepU = inParts(d / determinant), stepV = inParts(-b / determinant);
    for (int y = area.y; y < area.y + area.h; ++y) {
        const float px = static_cast<float>(area.x) + .5f - x0, py = static_cast<float>(y) + .5f - y0;
        auto u = inParts((d * px - c * py) / determinant - .5f), v = inParts((a * py - b * px) / determinant - .5f);
        for (auto *p = row(on, y) + area.x, *end = p + area.w; p < end; ++p, u += stepU, v += stepV) {
            const auto column = u >> parts, line = v >> parts;
            if (column < -1 || line < -1 || column >= from.w || line >= from.h) continue;
            std::uint64_t upper, lower;
            // Inside the picture two neighbours are read at once. At its rim each is asked for
            // singly, and those beyond it count as transparent.
            if (column >= 0 && line >= 0 && column + 1 < from.w && line + 1 < from.h) {
                upper = twoAt(row(from, static_cast<int>(line)) + column);
                lower = twoAt(row(from, static_cast<int>(line) + 1) + column);
            } else {
                upper = pixelAt(column, line) | pixelAt(column + 1, line) << 32;
                lower = pixelAt(column, line + 1) | pixelAt(column + 1, line + 1) << 32;
            }
            if (((upper | lower) & bothAlphas) == 0) continue;
            const auto right = static_cast<std::uint32_t>(u >> (parts - 8) & 255),
                       below = static_cast<std::uint32_t>(v >> (parts - 8) & 255);
            // With four opaque pixels dimming would change nothing, so it is left out.
            const bool bFull = (upper & lower & bothAlphas) == bothAlphas;
            const auto mean = bFull ? meanOf(spread(upper), spread(lower), right, below)
                                    : meanOf(dimmed(upper), dimmed(lower), right, below);
            putMean(*p, mean, s.colour, bPlain);
        }
    }
}

// A picture that shows through as a whole, as all do while a screen fades.
[[gnu::optimize("O3")]] static void paintFaded(SDL_Surface& on, const Stroke& s, const SDL_Rect& area) {
    const auto to = whole(s);
    const auto share = static_cast<std::uint16_t>(s.colour.a + (s.colour.a >> 7)), rest = std::uint16_t(256 - share);
    const bool opaque = isOpaque(s.picture.get());
    for (int y = area.y; y < area.y + area.h; ++y) {
        // `area` lies within the bounds of the stroke, so this offset stays inside the picture.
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
            // Both alphas multiply: 128 in the picture and 128 in the stroke give 128 * 129 >> 8 =
            // 64.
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
    if (!copies(s)) {
        // A mirrored picture has a negative scale and goes the way of the turned ones.
        const bool bUpright = s.spot.b == 0 && s.spot.c == 0 && s.spot.a > 0 && s.spot.d > 0;
        return bUpright ? paintResized(on, s, area) : paintTurned(on, s, area);
    }
    // Only the alpha differs from the default. Tinted and unchanged pictures go on to SDL.
    if (s.colour != Colour{} && Colour{s.colour.r, s.colour.g, s.colour.b} == Colour{}) return paintFaded(on, s, area);
    auto* picture = s.picture.get();
    const bool opaque = isOpaque(picture);
    const auto& c = s.colour;
    // These factors are state of the picture and outlast the blit, so they are set anew each time.
    SDL_SetSurfaceColorMod(picture, c.r, c.g, c.b);
    SDL_SetSurfaceAlphaMod(picture, c.a);
    // Without blending SDL would not mix in the ground. The mode must be put back afterwards,
    // because it is also the mark that `isOpaque` reads.
    if (opaque && c.a < 255) SDL_SetSurfaceBlendMode(picture, SDL_BLENDMODE_BLEND);
    SDL_SetClipRect(&on, &area);
    // SDL writes the clipped rectangle back into `to`, so it has to be a variable.
    auto to = whole(s);
    SDL_BlitSurface(picture, nullptr, &on, &to);
    SDL_SetClipRect(&on, nullptr);
    if (opaque && c.a < 255) SDL_SetSurfaceBlendMode(picture, SDL_BLENDMODE_NONE);
}

// `shareOf` gets the middle of each pixel, measured from the centre of the picture, and says how
// much of it stays; values outside 0..1 are clamped. Only alpha is lowered, and `from` is left
// alone.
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
    // The distance to the rim plus one half makes an edge one pixel wide: at radius 50, a pixel
    // 49.8 from the centre keeps .7 of its alpha.
    return cut(from, [radius](float x, float y) { return radius - std::sqrt(x * x + y * y) + .5f; });
}

Surface cutSector(const Surface& from, float part) {
    if (part >= 1) return cutRound(from);
    // The direction in which the sector ends, of length 1, with y pointing down: a quarter ends at
    // (1, 0), to the right.
    const float angle = part * 2 * std::numbers::pi_v<float>, endX = std::sin(angle), endY = -std::cos(angle);
    const float radius = static_cast<float>(std::min(from->w, from->h)) / 2;
    return cut(from, [=](float x, float y) {
        const float afterTop = x, beforeEnd = endX * y - endY * x;  // distances from the two sides, in pixels
        // Up to a half, a pixel must be on the right side of both edges; beyond that one of them
        // is enough. A quarter gives min(x, -y), the upper right; three quarters give max(x, y),
        // all but the upper left.
        const float inside = part < .5f ? std::min(afterTop, -beforeEnd) : std::max(afterTop, -beforeEnd);
        return std::min(inside, radius - std::sqrt(x * x + y * y)) + .5f;
    });
}

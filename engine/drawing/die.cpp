/*
 * Draws a die by sending a ray through the middle of each pixel into a cube with rounded edges.
 * The die stays fixed, while eye, light and rays are turned into its own directions, so neither
 * surface nor pips need turning. A ray is cut to the stretch near the die and walked to the
 * surface; the point met there gives the side, its pips and the shading.
 */
#include "engine/drawing/die.h"

#include <algorithm>
#include <array>

// Loops over pixels, which tests run without the compiler's optimisation.
#pragma GCC optimize("O2")

static constexpr float roundness = 0.24f;  // of the edges; half an edge is 1

static Vec3 away(Vec3 p) {  // from the middle part of the die, which has no roundness
    // Keeps the sign and what exceeds 0.76: -0.9 gives -0.14, and 0.5 gives 0. The length of the
    // result less the roundness is thus the distance to the surface; at the middle of a side it is
    // 0.24 - 0.24 = 0.
    const auto beyond = [](float v) { return std::copysign(std::max(std::abs(v) - (1 - roundness), 0.f), v); };
    return {beyond(p.x), beyond(p.y), beyond(p.z)};
}

// The side that a point lies on, and where on it.
static std::pair<int, Vec2> sideAt(Vec3 p) {
    // The longest coordinate decides, x before y before z when equal. The numbers must keep the
    // order of pipsOnSide.
    const float x = std::abs(p.x), y = std::abs(p.y), z = std::abs(p.z);
    if (x >= y && x >= z) return {p.x > 0 ? 0 : 1, {p.y, p.z}};
    if (y >= z) return {p.y > 0 ? 2 : 3, {p.x, p.z}};
    return {p.z > 0 ? 4 : 5, {p.x, p.y}};
}

struct Pips {
    int count;
    std::array<Vec2, 6> at;
};
static constexpr float aside = 0.48f;
// Indexed by the number of pips, so the empty entry for 0 must stay.
static constexpr Pips pips[] = {
    {},
    {1, {{{0, 0}}}},
    {2, {{{-aside, -aside}, {aside, aside}}}},
    {3, {{{-aside, -aside}, {0, 0}, {aside, aside}}}},
    {4, {{{-aside, -aside}, {aside, aside}, {-aside, aside}, {aside, -aside}}}},
    {5, {{{-aside, -aside}, {aside, aside}, {-aside, aside}, {aside, -aside}, {0, 0}}}},
    {6, {{{-aside, -aside}, {aside, aside}, {-aside, aside}, {aside, -aside}, {-aside, 0}, {aside, 0}}}}};

Surface drawDie(const Stance& die, int pixels) {
    auto drawn = makeSurface(pixels, pixels);
    const float step = diePictureWidth / static_cast<float>(pixels);
    // Everything in the die's own directions: x to the right and y up on the picture, z away from the eye.
    const Vec3 across = die.from({1, 0, 0}), upwards = die.from({0, 1, 0}), ahead = die.from({0, 0, 1});
    const Vec3 light = die.from(unit({-0.45f, 0.8f, -0.75f}));
    // Halfway between the light and the way back to the eye, since ahead points away from it.
    const Vec3 shine = unit(light - ahead);
    for (int row_ = 0; row_ < pixels; ++row_)
        for (int column = 0; column < pixels; ++column) {
            const float x = (static_cast<float>(column) + .5f) * step - diePictureWidth / 2,
                        y = diePictureWidth / 2 - (static_cast<float>(row_) + .5f) * step;
            // Two units before the middle lies outside the die, whose corners are less than 1.74
            // away.
            const Vec3 start = across * x + upwards * y - ahead * 2;
            // The way through a cube a little larger than the die; then along it until the surface is met.
            float enter = 0, leave = 4;
            const auto slab = [&](float from, float along) {
                constexpr float half = 1.03f;
                // A ray along this pair of faces would divide by almost 0. It either misses the
                // cube, and a negative leave ends it for good, or this pair sets no limit.
                if (std::abs(along) < 1e-5f) {
                    if (std::abs(from) > half) leave = -1;
                    return;
                }
                const float a = (-half - from) / along, b = (half - from) / along;
                enter = std::max(enter, std::min(a, b));
                leave = std::min(leave, std::max(a, b));
            };
            slab(start.x, ahead.x), slab(start.y, ahead.y), slab(start.z, ahead.z);
            if (enter > leave) continue;
            float nearest = 1;
            Vec3 met;
            for (int i = 0; i < 60 && enter < leave; ++i) {
                // No point of the surface is nearer than distance, so a step of that length can't
                // jump through it.
                const Vec3 p = start + ahead * enter;
                const float distance = length(away(p)) - roundness;
                if (distance < nearest) nearest = distance, met = p;
                if (distance < 0.004f) break;
                enter += distance;
            }
            // A ray that only grazes the die gives a soft edge: passing half a pixel away, it gets
            // an alpha of 0.5.
            const float alpha = nearest < 0.004f ? 1 : 1 - nearest / step;
            if (alpha <= 0) continue;

            Vec3 normal = unit(away(met));
            const auto [side, at] = sideAt(met);
            const int value = pipsOnSide[side];
            const float radius = value == 1 ? 0.3f : 0.19f;
            float ink = 0;
            for (int i = 0; i < pips[value].count; ++i) {
                const Vec2 off = at - pips[value].at[i];
                const float distance = std::hypot(off.x, off.y);
                // The ink is set, not added up, so a pip further off must not overwrite it with 0.
                if (distance > radius + step) continue;
                // Half ink on the rim, full ink 0.7 of a pixel inside it.
                ink = std::clamp((radius - distance) / (step * 1.4f) + .5f, 0.f, 1.f);
                // Hollow: its far side faces the light.
                const Vec2 lean = off * (-1.1f / radius);
                normal = unit(normal + (side < 2   ? Vec3(0, lean.x, lean.y)
                                        : side < 4 ? Vec3(lean.x, 0, lean.y)
                                                   : Vec3(lean.x, lean.y, 0)) *
                                           ink);
            }
            const float lit = std::max(0.f, dot(normal, light)),
                        gloss = std::pow(std::max(0.f, dot(normal, shine)), 60.f);
            const Vec3 ivory{1, 0.975f, 0.92f}, shade{0.60f, 0.54f, 0.47f};
            const Vec3 paint = value == 1 || value == 4 ? Vec3(0.78f, 0.10f, 0.13f) : Vec3(0.10f, 0.11f, 0.13f);
            // Full ivory is reached at a lit of about 0.87; without light the shade remains.
            const Vec3 plain = shade + (ivory - shade) * std::min(1.f, lit * 1.15f);
            const Vec3 colour =
                plain * (1 - ink) + paint * ((0.55f + 0.6f * lit) * ink) + Vec3(1, 1, 1) * (gloss * .35f);
            row(*drawn, row_)[column] = pixelOf(colour, alpha);
        }
    return drawn;
}

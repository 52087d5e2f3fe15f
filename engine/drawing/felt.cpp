/*
 * Paints a cloth as a glow that fades from its light to its dark colour, with a little noise on
 * top. The name picks the two colours from a table, and each pixel mixes them by its distance from
 * a point above the middle. Nothing is kept between calls, so the same name and size give the same
 * picture.
 */
#include "engine/drawing/felt.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <string_view>

#include "engine/scene/values.h"

// Each pixel is worked out here, and tests run this without the compiler's optimisation.
#pragma GCC optimize("O2")

namespace {
struct Cloth {
    Colour light, dark;
};
}  // namespace

// The keys are views of literals, which live as long as the program.
static const std::map<std::string_view, Cloth> cloths{{"felt", {{30, 92, 68, 255}, {8, 33, 26, 255}}},
                                                      {"felt_Tournament", {{36, 74, 104, 255}, {9, 24, 40, 255}}},
                                                      {"felt_Yangon", {{30, 104, 72, 255}, {8, 38, 28, 255}}},
                                                      {"felt_NayPyiTaw", {{24, 100, 92, 255}, {7, 36, 35, 255}}},
                                                      {"felt_Mandalay", {{62, 98, 48, 255}, {20, 36, 16, 255}}},
                                                      {"felt_Pegu", {{40, 84, 84, 255}, {14, 30, 34, 255}}},
                                                      {"felt_Taunggyi", {{48, 106, 62, 255}, {14, 40, 22, 255}}},
                                                      {"felt_InnLay", {{22, 92, 104, 255}, {6, 32, 40, 255}}}};

bool isFelt(const std::string& name) { return cloths.contains(name); }

// The name must be one that isFelt accepts: at() throws for others.
Surface drawFelt(const std::string& name, int width, int height) {
    const auto& [light, dark] = cloths.at(name);
    auto felt = makeSurface(width, height);
    const float centreX = static_cast<float>(width) / 2, centreY = static_cast<float>(height) * .4f;
    // The distance to the lower corners, the farthest ones, where away becomes 1 and the glow 0.
    const float reach = std::hypot(centreX, static_cast<float>(height) * .6f);
    std::uint32_t noise = 1;
    for (int y = 0; y < height; ++y) {
        auto* pixel = row(*felt, y);
        for (int x = 0; x < width; ++x, ++pixel) {
            const float dx = static_cast<float>(x) - centreX, dy = static_cast<float>(y) - centreY;
            const float away = std::min(1.f, std::sqrt(dx * dx + dy * dy) / reach);
            // Falls faster than a straight line: halfway out it is 0.5 * 0.825, about 0.41.
            const float glow = (1 - away) * (1 - away * .35f);
            noise = noise * 1664525 + 1013904223;  // fibres; they also hide the steps between the few dark shades
            // From -2 to 2, taken from the top byte because the low bits of such a generator
            // repeat quickly. The three colours of a pixel share it, so it changes brightness
            // rather than hue.
            const float fibre = static_cast<float>(noise >> 24) / 255 * 4 - 2;
            const auto shade = [&](int from, int to) {
                const float value = static_cast<float>(from) + static_cast<float>(to - from) * glow + fibre;
                // Converting a negative float to an unsigned number is undefined, hence the clamp
                // first.
                return static_cast<std::uint32_t>(std::clamp(value, 0.f, 255.f));
            };
            *pixel = 0xFF000000u | shade(dark.r, light.r) << 16 | shade(dark.g, light.g) << 8 | shade(dark.b, light.b);
        }
    }
    return felt;
}

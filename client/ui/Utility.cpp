/*
 * Stateless helpers for screen measures, colours, collisions and line breaks. The layout values
 * depend on the screen by way of AspectRatioOf(), whose result is the index into the tables of
 * GetOffsetPos() and GetScaleRatio().
 */
#include "client/ui/Utility.h"

#include <numeric>

#include "client/core/GlobalVariables.h"
#include "engine/physics/Space.h"

// On a screen of 1000 by 800 the point (0.5, 0.25) becomes (500, -200); z passes through.
// WorldToScreenPoint() is the inverse.
Vec3 Utility::ScreenToWorldPoint(Vec3 v) {
    return {v.x * GlobalVariables::ScreenWidth, -v.y * GlobalVariables::ScreenHeight, v.z};
}
Vec3 Utility::WorldToScreenPoint(Vec3 v) {
    return {v.x / GlobalVariables::ScreenWidth, -v.y / GlobalVariables::ScreenHeight, v.z};
}

int Utility::GCD(int a, int b) { return std::gcd(a, b); }

int Utility::AspectRatioOf(int width, int height) {
    // Rounding down to tens lets odd sizes match: 1284 by 805 counts as 1280 by 800, thus 8:5.
    // 1024 by 768 must be left out, since 1020 by 760 would no longer be 4:3.
    if (width != 1024 && height != 768) {
        width -= width % 10;
        height -= height % 10;
    }
    // The divisor of 0 and 0 is 0; at least 1 avoids a division by zero.
    const int common = std::max(1, GCD(width, height));
    const std::pair ratio{std::max(width, height) / common, std::min(width, height) / common};
    return ratio == std::pair{8, 5}   ? 0
           : ratio == std::pair{3, 2} ? 2
           : ratio == std::pair{4, 3} ? 3
           : ratio == std::pair{5, 3} ? 4
                                      : 1;
}
int Utility::CalculateAspectRatio() {
    return AspectRatioOf(static_cast<int>(GlobalVariables::ScreenWidth),
                         static_cast<int>(GlobalVariables::ScreenHeight));
}

Vec3 Utility::GetOffsetPos() {
    // Indexed by the ratio's number, so a new number needs an entry here and in GetScaleRatio().
    constexpr float x[] = {0.05f, 0, 0.08f, 0.13f, 0.03f};
    return {x[CalculateAspectRatio()], 0, 0};
}
float Utility::GetScaleRatio() {
    constexpr float ratio[] = {0.88f, 0.78f, 0.94f, 1, 0.97f};
    return ratio[CalculateAspectRatio()];
}

Colour Utility::Named(std::string_view colour) {
    Colour found;
    parse(colour, found);
    return found;
}

// Red is in the highest of three bytes: (255, 0, 0) gives 16711680. Alpha is lost, and black gives
// 0, which IntToColor() turns into the veil.
int Utility::ColorToInt(Colour c) { return c.r << 16 | c.g << 8 | c.b; }
Colour Utility::IntToColor(int col) {
    if (col == 0) return Colour::of(0, 0, 0, 0.3f);
    const auto part = [col](int shift) { return static_cast<std::uint8_t>(col >> shift & 255); };
    return {part(16), part(8), part(0), 255};
}

void Utility::MakeCollisionIgnored(Space& space, int cube, const std::vector<int>& others) {
    for (const int other : others) space.ignore(cube, other);
}

// Collects a word until its space or line feed, so that a break can still go in front of it. "aaa
// bbb" at 5 per line: the first b is the fifth character, the break goes before it, and the result
// is "aaa ", a line feed, "bbb".
std::string Utility::lineWrap(const std::string& str, int charsPerLine, bool forceWrap) {
    const auto begins = [](char c) { return (c & 0xC0) != 0x80; };  // a character, not one of its further bytes
    const auto length = [&](const std::string& s) { return static_cast<int>(std::ranges::count_if(s, begins)); };
    if (length(str) < charsPerLine) return str;
    std::string out, word;
    int count = 0;
    // True once the line was broken for the current word; another break before it would not help.
    bool broken = false;
    const auto finishWord = [&] { out += std::exchange(word, {}); };
    for (std::size_t i = 0; i < str.size(); ++i) {
        const char c = str[i];
        word += c;
        // Goes on only at the last byte of a character, so none is cut apart or counted twice.
        if (i + 1 < str.size() && !begins(str[i + 1])) continue;
        ++count;
        if (c == ' ') {
            finishWord();
            broken = false;
        } else if (c == '\n') {
            finishWord();
            count = 0;
        }
        if (count < charsPerLine) continue;
        if (!broken) {
            out += '\n';
            // The pending word moves to the new line, so its characters count there already.
            count = length(word);
            broken = true;
        } else if (forceWrap) {
            finishWord();
            out += '\n';
            count = 0;
        }
    }
    finishWord();
    return out;
}

/*
 * Works out the roulette wheel pixel by pixel. Sight finds the point of the surface that a pixel
 * shows, and looksAt tells how that point is lit. The bowl stands still and is painted straight
 * into a picture. The rotor is painted once, unrolled into rings and in several degrees of blur;
 * RotorPicture remembers for its pixels which place of that paint they show and in what light, so
 * that a turning wheel needs just a lookup for each. Paint, bowl and rotor are kept in statics,
 * which prepareWheel fills ahead of time.
 */
#include "engine/drawing/wheel.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <mutex>
#include <numbers>

#include "engine/drawing/fonts.h"
#include "engine/physics/WheelSpace.h"

// Loops over pixels, which tests run without the compiler's optimisation.
#pragma GCC optimize("O2")

static constexpr float circle = 2 * std::numbers::pi_v<float>;

bool isRed(int number) {
    constexpr int red[] = {1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36};
    return std::find(std::begin(red), std::end(red), number) != std::end(red);
}

// ---- what is seen at a pixel

namespace {
struct Hit {
    Vec3 at;
    float radius;
};
struct Looks {
    float light, gloss;
};

// Turns a pixel into a point on the wheel. The wheel is round, so its surface is a height for each
// radius, and the constructor tabulates these for the loops. One unit_ serves both directions,
// taken from the width alone, so the height must be in proportion to it.
class Sight {
public:
    Sight(int width, int height)
        : unit_(wheelPictureSize.x / static_cast<float>(width)), width_(width), height_(height) {
        for (std::size_t i = 0; i < heights_.size(); ++i)
            heights_[i] = WheelSpace::height(static_cast<float>(i) / perUnit);
    }

    Hit at(float column, float row) const {
        const Vec2 seen{(column - static_cast<float>(width_) / 2) * unit_,
                        (static_cast<float>(height_) / 2 - row) * unit_};
        const Vec3 way = view_.to(Vec3(seen.x / wheelEye.zoom, seen.y / wheelEye.zoom, 1));
        const auto downTo = [&](float height) { return (height - wheelEye.place.y) / way.y; };
        // The line of sight goes below the surface somewhere between its highest and its lowest point.
        float above = downTo(1.15f), below = downTo(0);
        // Each round halves the stretch between a point above the surface and one below it. Ten
        // rounds leave 1/1024 of it, fine enough for a pixel.
        for (int i = 0; i < 10; ++i) {
            const float middle = (above + below) / 2;
            const Vec3 p = wheelEye.place + way * middle;
            (p.y > heightAt(std::sqrt(p.x * p.x + p.z * p.z)) ? above : below) = middle;
        }
        const Vec3 p = wheelEye.place + way * below;
        return {p, std::hypot(p.x, p.z)};
    }
    float pixel() const { return unit_ * 4 / 500; }  // about how wide one is on the wheel
    float heightAt(float radius) const {
        // Radii outside the table take its first or last height, so callers may ask a little to
        // either side of a point, as looksAt does at the axis.
        const int i = static_cast<int>(radius * perUnit);
        return heights_[i < 0 ? 0 : i >= steps ? steps - 1 : i];
    }

private:
    // Looked up instead of worked out: it is asked for a dozen times for each pixel.
    static constexpr int steps = 4096;
    static constexpr float perUnit = steps / 5.f;
    std::array<float, steps> heights_;
    Stance view_ = wheelEye.view();
    float unit_;
    int width_, height_;
};
}  // namespace

// The slope comes from the heights just inside and outside the point. It is tilted along the
// radius to give the normal, from which two lamps make the light and the gloss. `polish` scales
// the gloss alone.
static Looks looksAt(const Sight& sight, const Hit& hit, float polish) {
    constexpr float near = 0.02f;  // smooths the edges between the rings
    const float slope = (sight.heightAt(hit.radius + near) - sight.heightAt(hit.radius - near)) / (2 * near);
    // At the axis there is no direction outwards: zero makes the normal point straight up instead
    // of dividing by zero. Steep walls are limited to 2.5.
    const float out = hit.radius > 0 ? 1 / hit.radius : 0, steep = std::clamp(slope, -2.5f, 2.5f);
    const Vec3 normal = unit({-steep * hit.at.x * out, 1, -steep * hit.at.z * out});
    static const Vec3 lamp = unit({-0.55f, 1, 0.5f}), other = unit({0.7f, 0.8f, -0.35f});
    const Vec3 toEye = unit(wheelEye.place - hit.at);
    const auto shine = [&](Vec3 from) {
        float part = std::max(0.f, dot(normal, unit(from + toEye)));
        // Squaring five times raises it to the 32nd power, which leaves a small, sharp highlight.
        for (int i = 0; i < 5; ++i) part *= part;
        return part;
    };
    const float light = 0.42f + 0.62f * std::max(0.f, dot(normal, lamp)) + 0.12f * std::max(0.f, dot(normal, other));
    return {light, polish * (0.32f * shine(lamp) + 0.1f * shine(other))};
}

static Vec3 lit(Vec3 colour, Looks looks) { return colour * looks.light + Vec3(1, 1, 1) * looks.gloss; }

static Vec3 mixed(Vec3 a, Vec3 b, float part) { return a + (b - a) * std::clamp(part, 0.f, 1.f); }

// Streaks of wood, drawn out along the round; `turn` from 0 to 1.
static float grain(float turn, float radius) {
    // The same i and k give the same value between 0 and 1 on each run, so the wood keeps its
    // pattern. The sums are unsigned because they are meant to overflow.
    const auto noise = [](int i, int k) {
        auto n = static_cast<std::uint32_t>(i) * 374761393u + static_cast<std::uint32_t>(k) * 668265263u;
        n = (n ^ n >> 13) * 1274126177u;
        return static_cast<float>(n >> 8 & 0xFFFF) / 65535;
    };
    const auto smooth = [&](float u, float v, int around) {
        const float i = std::floor(u), k = std::floor(v), fu = u - i, fv = v - k;
        const auto at = [&](int a, int b) {
            // The remainder closes the ring: the cell after the last one is the first again, so no
            // seam shows where turn goes from 1 back to 0.
            return noise((static_cast<int>(i) + a) % around, static_cast<int>(k) + b);
        };
        return std::lerp(std::lerp(at(0, 0), at(1, 0), fu), std::lerp(at(0, 1), at(1, 1), fu), fv);
    };
    // Many cells across the radius and few around it make the streaks long. The factors of turn
    // have to equal `around`, or the ends would not meet.
    return 0.6f * smooth(turn * 64, radius * 27, 64) + 0.4f * smooth(turn * 144, radius * 93, 144);
}

static Vec3 brass() { return {0.93f, 0.72f, 0.34f}; }

// ---- the bowl

bool isBowl(const std::string& name) { return name == "roulette-bowl"; }

namespace {
// Of the bowl, from the rim inwards; between two rings of wood lies one of brass.
struct Band {
    float from;  // its inner edge
    Vec3 dark, light;
};
// From the outside inwards, since the first band whose inner edge lies within the radius is taken.
// The last begins at 0, so one is found for any radius. Equal dark and light mean no grain.
const Band bands[] = {{3.95f, {0.62f, 0.42f, 0.16f}, {0.62f, 0.42f, 0.16f}},
                      {3.90f, brass(), brass()},
                      {3.765f, {0.23f, 0.075f, 0.045f}, {0.42f, 0.16f, 0.085f}},
                      {3.71f, brass(), brass()},
                      {WheelSpace::track, {0.46f, 0.24f, 0.12f}, {0.62f, 0.36f, 0.19f}},
                      {WheelSpace::track - 0.03f, brass(), brass()},
                      {WheelSpace::rotor + 0.05f, {0.27f, 0.09f, 0.05f}, {0.47f, 0.19f, 0.10f}},
                      {0, brass(), brass()}};
}  // namespace

// Tells where one look at a pixel's middle is not enough: at the edges of the bands, around the
// studs, and on the outermost band with all that lies beyond it.
static bool changesNear(float radius, float distance) {
    return radius > bands[0].from || std::abs(radius - WheelSpace::studs) < 0.18f ||
           std::any_of(std::begin(bands), std::end(bands),
                       [=](auto& band) { return std::abs(radius - band.from) < distance; });
}

// One that stands out of the slope, long or broad, with its shadow around it.
static void addStud(const Hit& hit, int which, Vec3& colour, Looks& looks) {
    static const auto places = [] {
        std::array<Vec2, 8> all;
        for (std::size_t i = 0; i < all.size(); ++i) {
            const float at = circle * (static_cast<float>(i) + .5f) / 8;
            all[i] = {std::sin(at), std::cos(at)};
        }
        return all;
    }();
    const Vec2 to = places[which];
    // The hit as seen from the stud's centre: `out` along the radius, `side` along the round.
    const float out = hit.at.x * to.x + hit.at.z * to.y - WheelSpace::studs, side = hit.at.x * to.y - hit.at.z * to.x;
    const float length = which % 2 ? 0.16f : 0.075f, width = which % 2 ? 0.075f : 0.16f;
    // 1 in the centre, 0 on the outline of a diamond, and less outside. A long stud has 0.16 for
    // its length, so 0.08 outwards from its centre gives 0.5, which is brass.
    const float edge = 1 - std::abs(out) / length - std::abs(side) / width;
    if (edge < -0.6f) return;
    // 1 at the outline and 0 where edge is -0.6; squared, so that it fades softly. Right at the
    // outline the light falls to 55 percent.
    const float shadow = 1 + std::min(0.f, edge) / 0.6f;
    looks.light *= 1 - 0.45f * shadow * shadow;
    if (edge < 0) return;
    colour = brass();
    // The signs of out and side pick one of four facets. The brightest has 1.05 + 0.25 + 0.2 =
    // 1.5, the one opposite 1.05 - 0.1 - 0.12 = 0.83. The tip is glossier.
    looks = {1.05f + (out > 0 ? 0.25f : -0.1f) + (side < 0 ? 0.2f : -0.12f), edge > 0.75f ? 0.3f : 0.06f};
}

static Vec3 seenOfBowl(const Sight& sight, const Hit& hit) {
    const auto& band = *std::find_if(std::begin(bands), std::end(bands), [&](auto& b) { return hit.radius >= b.from; });
    const float turn = std::atan2(hit.at.x, hit.at.z) / circle;
    Vec3 colour = band.dark == band.light ? band.dark
                                          : mixed(band.dark, band.light, grain(turn < 0 ? turn + 1 : turn, hit.radius));
    Looks looks = looksAt(sight, hit, 1);
    // Spares most pixels the loop. A stud's shadow reaches 1.6 times its 0.16, thus 0.256, which
    // must stay below this 0.3.
    if (std::abs(hit.radius - WheelSpace::studs) < 0.3f)
        for (int i = 0; i < 8; ++i) addStud(hit, i, colour, looks);
    if (hit.radius < 3.74f)
        looks.light *= 0.72f + 0.28f * std::min(1.f, (3.74f - hit.radius) / 0.35f);  // the rim's shadow
    return lit(colour, looks);
}

static Surface workOutBowl(int width, int height) {
    auto drawn = makeSurface(width, height);
    const Sight sight(width, height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const auto seen = [&](float across, float down) {
                return sight.at(static_cast<float>(x) + across, static_cast<float>(y) + down);
            };
            const Hit middle = seen(.5f, .5f);
            if (middle.radius < WheelSpace::rotor - 0.1f) continue;  // the rotor covers it
            if (!changesNear(middle.radius, 2 * sight.pixel())) {
                row(*drawn, y)[x] = pixelOf(seenOfBowl(sight, middle), 1);
                continue;
            }
            // Four looks, averaged. Those beyond the rim are left out of the colour and lower the
            // alpha instead: with three of four on the bowl it is 0.75, so the rim blends with
            // whatever lies behind. With none the pixel stays transparent.
            Vec3 sum;
            float parts = 0;
            for (Vec2 part : {Vec2{.25f, .25f}, {.75f, .25f}, {.25f, .75f}, {.75f, .75f}}) {
                const Hit hit = seen(part.x, part.y);
                if (hit.radius > WheelSpace::rim) continue;
                sum = sum + seenOfBowl(sight, hit);
                ++parts;
            }
            if (parts > 0) row(*drawn, y)[x] = pixelOf(sum * (1 / parts), parts / 4);
        }
    return drawn;
}

// ---- the rotor, painted unrolled: a row for each ring, from the axis outwards

namespace {
constexpr int columns = 4096, rows = 448;
constexpr float outermost = WheelSpace::rotor;

// Row 0 is the ring at the axis and the last row the outermost one; the columns go once around.
// Softer paints have fewer columns but the same number of rows.
struct Paint {
    explicit Paint(int width) : width(width), pixels(static_cast<std::size_t>(width) * rows) {}
    std::uint32_t* row(int y) { return pixels.data() + static_cast<std::ptrdiff_t>(y) * width; }
    const std::uint32_t* row(int y) const { return pixels.data() + static_cast<std::ptrdiff_t>(y) * width; }
    int width;
    std::vector<std::uint32_t> pixels;
};
}  // namespace

// The radius in the middle of a row. RotorPicture goes the other way, from radius to row, so both
// must use the same scale.
static float radiusOf(int row) { return (static_cast<float>(row) + .5f) * outermost / rows; }

static Vec3 rotorColour(float r, float turn) {  // turn: 0 to 1
    // Pocket i has its middle at i / pockets. Shortly before a full turn, nearest becomes
    // `pockets` itself, and the remainder below leads back to the first pocket.
    const float along = turn * WheelSpace::pockets, nearest = std::round(along);
    // The way along the ring to the border between two pockets, in units: 0 on the border itself.
    // Measured so, a fret is equally wide at each radius.
    const float toFret = (0.5f - std::abs(along - nearest)) * circle * r / WheelSpace::pockets;
    const int number = wheelNumbers[static_cast<int>(nearest) % WheelSpace::pockets];
    const Vec3 ground = number == 0     ? Vec3(0.05f, 0.43f, 0.24f)
                        : isRed(number) ? Vec3(0.70f, 0.09f, 0.11f)
                                        : Vec3(0.075f, 0.075f, 0.085f);
    // How much of a fret covers the point: 0.5 at its edge, with 0.008 units from none to full.
    // Values outside 0 to 1 are cut off in mixed().
    const auto line = [&](float half) { return (half - toFret) / 0.008f + .5f; };

    // Has to come first: the ring from 2.475 to 2.515 reaches across the limit at 2.5 that is
    // tested next.
    if (r > 2.91f || (r > 2.475f && r < 2.515f) || (r > 1.90f && r < 1.955f)) return brass();
    if (r > 2.5f) return mixed(ground, brass() * 0.95f, line(0.009f));
    if (r > 1.95f) {
        // Darkens a pocket towards its inner ring and its frets; the nearest of them decides.
        const float depth = std::min({1.f, (r - 1.95f) / 0.12f + .45f, toFret / 0.07f + .35f});
        return mixed(ground * (0.78f * depth), brass() * 1.1f, line(0.017f));
    }
    if (r > 0.64f) {  // the hub, inlaid with a star of sixteen rays
        // `ray` is 0 in the middle of a ray and 1 halfway to the next, `reach` goes from 0 to 1
        // outwards. A point is in a ray while ray < 1 - reach, so at half the reach the ray fills
        // half its sector, and at 1.82 it ends in a point.
        const float ray = std::abs(turn * 16 - std::round(turn * 16)) * 2, reach = (r - 0.64f) / (1.82f - 0.64f);
        const float inRay = (1 - reach - ray) * r * circle / 32 / 0.012f + .5f, streak = grain(turn, r);
        return mixed(mixed({0.23f, 0.075f, 0.045f}, {0.38f, 0.14f, 0.075f}, streak),
                     mixed({0.55f, 0.31f, 0.15f}, {0.70f, 0.43f, 0.22f}, streak), inRay);
    }
    return brass();
}

// Draws each number flat, then shrinks or stretches it into the unrolled paint, centred on its
// pocket.
static void writeNumbers(Paint& paint) {
    constexpr float perUnit = rows / outermost;
    for (int i = 0; i < WheelSpace::pockets; ++i) {
        constexpr int pixels = 64;
        const auto line = drawLine(std::to_string(wheelNumbers[i]), true, pixels, {255, 248, 230, 255});
        if (!line) continue;
        constexpr float middle = 2.712f, size = 0.37f;  // of the font
        // The paint's columns and rows differ in size on the wheel. Scaling each for itself, the
        // columns as they are at the radius `middle`, keeps the figures in proportion once the
        // paint is rolled up.
        const float across = size / pixels * columns / (circle * middle), down = size / pixels * perUnit;
        const int w = static_cast<int>(static_cast<float>(line->w) * across),
                  h = static_cast<int>(static_cast<float>(line->h) * down);
        const int left = columns * i / WheelSpace::pockets - w / 2;
        // Rows count outwards, and the writing goes from here back towards the axis, so the heads
        // of the figures point to the rim.
        const int top = static_cast<int>((middle + 0.012f) * perUnit) + h / 2;
        for (int y = 0; y < h; ++y)
            for (int x = 0; x < w; ++x) {
                // The mean of the letters' pixels that fall on this one.
                int sum = 0, count = 0;
                // Takes at least one source pixel, so that count is not zero where the text is
                // enlarged.
                for (int v = y * line->h / h; v < std::max((y + 1) * line->h / h, y * line->h / h + 1); ++v)
                    for (int u = x * line->w / w; u < std::max((x + 1) * line->w / w, x * line->w / w + 1); ++u)
                        sum += static_cast<int>(row(*line, v)[u] >> 24), ++count;
                if (sum == 0) continue;
                // The first number begins left of column 0; adding `columns` before the remainder
                // wraps it around.
                auto& below = paint.row(top - y)[(left + x + columns) % columns];
                const int alpha = sum / count;
                const auto part = [&](int shift, int ink) {
                    const int under = static_cast<int>(below >> shift & 255);
                    return static_cast<std::uint32_t>(under + (ink - under) * alpha / 255) << shift;
                };
                below = 0xFF000000u | part(16, 255) | part(8, 248) | part(0, 230);
            }
    }
}

// Smeared along the turn, for a rotor that moves fast.
static Paint smeared(const Paint& sharp, int width) {
    // An eighth of the columns is enough, as the blur leaves no finer detail.
    Paint soft(columns / 8);
    for (int y = 0; y < rows; ++y) {
        const auto* from = sharp.row(y);
        std::array<int, 3> sum{};
        const auto take = [&](int x, int sign) {
            const auto pixel = from[(x + columns) % columns];
            for (int c = 0; c < 3; ++c) sum[c] += sign * static_cast<int>(pixel >> 8 * c & 255);
        };
        // A running sum over `width` columns: each step drops the one on the left and adds one on
        // the right, so a wide blur costs no more than a narrow one. For 16 it spans x - 8 to x +
        // 7.
        for (int x = -width / 2; x < width - width / 2; ++x) take(x, 1);
        for (int x = 0; x < columns; ++x) {
            if (x % 8 == 0) {
                auto& pixel = soft.row(y)[x / 8] = 0xFF000000u;
                for (int c = 0; c < 3; ++c) pixel |= static_cast<std::uint32_t>(sum[c] / width) << 8 * c;
            }
            take(x - width / 2, -1);
            take(x + width - width / 2, 1);
        }
    }
    return soft;
}

static Paint sharpPaint() {
    Paint paint(columns);
    for (int y = 0; y < rows; ++y)
        for (int x = 0; x < columns; ++x)
            paint.row(y)[x] = pixelOf(rotorColour(radiusOf(y), static_cast<float>(x) / columns), 1);
    writeNumbers(paint);
    return paint;
}

// One for all clients: sharp, then ever softer.
static const Paint& paintFor(float turning) {
    static constexpr int widths[] = {1, 16, 40, 90, 180};
    // Built whole by the first call, whatever blur it asks for; other threads wait meanwhile. It
    // is not changed afterwards, so the references handed out stay good.
    static const std::vector<Paint> all = [] {
        std::vector<Paint> made{sharpPaint()};
        for (std::size_t i = 1; i < std::size(widths); ++i) made.push_back(smeared(made[0], widths[i]));
        return made;
    }();
    // How many columns pass during the picture. For 2 degrees these are about 22.8: more than 16 *
    // 0.7 and less than 40 * 0.7, so the paint smeared over 16 is taken.
    const float width = std::abs(turning) / 360 * columns;
    std::size_t i = 0;
    while (i + 1 < std::size(widths) && width > static_cast<float>(widths[i + 1]) * .7f) ++i;
    return all[i];
}

// Does the slow part once for a size. Light is stored by pixel and not in the paint, so highlights
// stand still while the rotor turns beneath them.
RotorPicture::RotorPicture(int width, int height) : width_(width), height_(height) {
    const Sight sight(width, height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const Hit hit = sight.at(static_cast<float>(x) + .5f, static_cast<float>(y) + .5f);
            if (hit.radius >= outermost) continue;
            Looks looks = looksAt(sight, hit, hit.radius > 2.5f || hit.radius < 1.95f ? 0.8f : 0.3f);
            const float turns = std::atan2(hit.at.x, hit.at.z) / circle;
            // Light is halved before it is stored, so that values up to 2 fit into a byte; draw()
            // makes up for it with its shift by 7.
            const auto byte = [](float v) { return static_cast<std::uint8_t>(std::clamp(v, 0.f, 1.f) * 255); };
            spots_.push_back(
                {static_cast<std::uint32_t>(y * width + x),
                 static_cast<std::uint16_t>(static_cast<int>(std::lround((turns + 1) * 65536)) & 0xFFFF),
                 static_cast<std::uint16_t>(std::min(rows - 1, static_cast<int>(hit.radius / outermost * rows))),
                 byte(looks.light / 2), byte(looks.gloss)});
        }
}

// ---- kept between two sights of the wheel

namespace {
// In the size asked for last, for all clients.
template <class T>
class Newest {
public:
    // The lock is held during the work, so a second caller waits and shares the result instead of
    // repeating it. Another size replaces what is kept, but whoever still holds the old one keeps
    // it alive.
    template <class F>
    std::shared_ptr<const T> get(int width, int height, F workOut) {
        const std::lock_guard lock(mutex_);
        if (!made_ || width != width_ || height != height_) made_ = std::make_shared<const T>(workOut(width, height));
        width_ = width, height_ = height;
        return made_;
    }

private:
    std::mutex mutex_;
    std::shared_ptr<const T> made_;
    int width_ = 0, height_ = 0;
};
}  // namespace

Surface drawBowl(int width, int height) {
    static Newest<Surface> bowls;
    const auto kept = bowls.get(width, height, workOutBowl);
    auto own = makeSurface(width, height);  // whoever draws it changes how it is mixed
    // Copies all rows at once, since both surfaces come from makeSurface in the same size and so
    // have the same pitch.
    std::copy_n(static_cast<const char*>((*kept)->pixels), static_cast<std::ptrdiff_t>((*kept)->pitch) * height,
                static_cast<char*>(own->pixels));
    return own;
}

std::shared_ptr<const RotorPicture> rotorPicture(int width, int height) {
    static Newest<RotorPicture> rotors;
    return rotors.get(width, height, [](int w, int h) { return RotorPicture(w, h); });
}

// The results are dropped here and stay in the statics. It helps only if the wheel is then asked
// for in this same size, as one other size replaces it.
void prepareWheel(float pixelsPerUnit) {
    const int width = static_cast<int>(std::lround(wheelPictureSize.x * pixelsPerUnit)),
              height = static_cast<int>(std::lround(wheelPictureSize.y * pixelsPerUnit));
    if (width > 0) {
        drawBowl(width, height);
        rotorPicture(width, height);
    }
    paintFor(0);
}

Surface RotorPicture::draw(float degrees, float turning) const {
    auto drawn = makeSurface(width_, height_);
    const auto& paint = paintFor(turning);
    const auto width = static_cast<std::uint32_t>(paint.width);
    const auto* pixels = paint.row(0);
    const float turns = degrees / 360;
    // The part of a turn in 65536ths. floor() also brings negative angles into range: -90 degrees
    // becomes 0.75, thus 49152.
    const auto turned = static_cast<std::uint32_t>((turns - std::floor(turns)) * 65536);
    for (auto& spot : spots_) {
        // The subtraction may go below zero, and the mask wraps it around: 16384 - 49152 becomes
        // 32768, half a turn, which is column 2048 of 4096.
        const auto column = ((spot.turn - turned) & 0xFFFF) * width >> 16;
        const auto pixel = pixels[spot.ring * width + column];
        const auto part = [&](int shift) {
            // A stored light of 127 stands for about 1: a part of 200 becomes 200 * 127 >> 7 =
            // 198. Gloss is added on top and the sum stops at 255, or it would spill into the next
            // colour.
            return std::min(255u, ((pixel >> shift & 255) * spot.light >> 7) + spot.gloss) << shift;
        };
        // spot.pixel counts through the whole picture from its first row, which relies on rows of
        // 32-bit pixels lying next to each other without gaps.
        row(*drawn, 0)[spot.pixel] = 0xFF000000u | part(16) | part(8) | part(0);
    }
    return drawn;
}

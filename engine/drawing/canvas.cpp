/*
 * Turns a tree of scene objects into a flat list of strokes, from back to front, and repaints only
 * the places where that list differs from the last one. draw walks the tree through the add
 * methods, which work out place, opacity and clip and take their pictures from the shelf, so that
 * unchanged ones need not be made again. findChanges then compares both lists and collects
 * rectangles, and each of these is painted from the topmost stroke that hides it upwards.
 * Positions are in units with y going up until they become pixels with y going down.
 */
#include "engine/drawing/canvas.h"

#include <SDL_image.h>
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/drawing/fonts.h"
#include "engine/drawing/image.h"
#include "engine/drawing/painting.h"
#include "engine/drawing/pictures.h"
#include "engine/interface/widgets.h"
#include "engine/scene/client.h"

static thread_local float newestScale = 0;

// The width alone sets the scale; the height only sizes the surface.
Canvas::Canvas(int width, int height)
    : surface_(makeSurface(width, height)), scale_(static_cast<float>(width) / referenceScreen.x) {
    newestScale = scale_;
    SDL_FillRect(surface_.get(), nullptr, 0xFF000000u);
    SDL_SetSurfaceBlendMode(surface_.get(), SDL_BLENDMODE_NONE);
}

float Canvas::pixelsPerUnit() { return newestScale; }

// ---- the list of strokes

static SDL_Rect screenRect(const Box& box, const Matrix& m, float scale) {
    // All four corners are needed, since a turned box may have any of them outermost.
    const Vec2 corners[] = {m.at({0, 0}), m.at({box.w, 0}), m.at({0, box.h}), m.at({box.w, box.h})};
    const auto pixel = [scale](float units) { return static_cast<int>(std::lround(units * scale)); };
    const auto [left, right] = std::ranges::minmax(corners, {}, &Vec2::x);
    const auto [lower, upper] = std::ranges::minmax(corners, {}, &Vec2::y);
    // The edges are rounded, not the width, so that neighbours share an edge without a gap. At
    // scale 1 a box from .4 to 1.6 covers pixels 0 to 2, though its width alone would round to 1.
    const int x = pixel(left.x), y = pixel(referenceScreen.y - upper.y);
    return {x, y, pixel(right.x) - x, pixel(referenceScreen.y - lower.y) - y};
}

// Places that do not meet give an empty rectangle, and callers test its width.
static SDL_Rect common(const SDL_Rect& a, const SDL_Rect& b) {
    SDL_Rect r;
    return SDL_IntersectRect(&a, &b, &r) ? r : SDL_Rect{};
}

// The inherited state comes by value: what is changed here holds for this object and its children,
// not for its siblings. Opacities multiply, so an untouchable object inside another one is seen at
// .45 * .45, about .2.
void Canvas::add(const SceneObject& o, const Box& box, Inherited in) {
    constexpr float off = .45f;  // how much is seen of what takes no touch now
    const Picture* picture = nullptr;
    const Label* label = nullptr;
    Painting* painting = nullptr;
    for (auto& c : o.components()) {
        if (!c->alive() || !c->on) continue;
        if (c->type().is(typeOf<Touchable>()) && !static_cast<const Touchable&>(*c).interactable) in.alpha *= off;
        if (c->type().is(typeOf<CanvasGroup>()))
            in.alpha *= static_cast<const CanvasGroup&>(*c).alpha;
        else if (c->type().is(typeOf<Picture>()))
            picture = static_cast<const Picture*>(c.get());
        else if (c->type().is(typeOf<Label>()))
            label = static_cast<const Label*>(c.get());
        else if (c->type().is(typeOf<Painting>()))
            painting = static_cast<Painting*>(c.get());
    }
    if (in.alpha <= 0 || o.scale.x == 0 || o.scale.y == 0) return;
    // A painting takes the picture of the same object as its skin, so that picture is not drawn
    // separately.
    if (painting)
        add(*painting, picture, box, in);
    else if (picture)
        add(*picture, box, in);
    if (label && !label->text.empty()) add(*label, box, in);
    // The clip narrows only after the object's own picture and text were added, so it cuts the
    // children alone.
    if (o.clips) {  // a pixel wider: what fills it exactly may be rounded out of it
        const auto r = screenRect(box, in.matrix, scale_);
        in.clip = common(in.clip, {r.x - 1, r.y - 1, r.w + 2, r.h + 2});
    }
    if (in.clip.w <= 0) return;
    for (auto& child : placeChildren(o, {box.w, box.h}))
        add(*child.object, child.box, {in.matrix.into(child.box, *child.object), in.alpha, in.clip});
}

// A picture of any size, stretched over a place in the rectangle of its object.
void Canvas::addStretched(Surface picture, const Box& where, Colour colour, const Inherited& in) {
    const Vec2 size = picture ? Vec2{static_cast<float>(picture->w), static_cast<float>(picture->h)} : Vec2{1, 1};
    const auto& m = in.matrix;
    // The upper left corner, where a picture's first pixel lies; in units that is the largest y.
    const Vec2 corner = m.at({where.x, where.y + where.h});
    // Screen pixels for one pixel of the picture: 200 pixels over 100 units at scale 2 give 1, so
    // nothing is stretched.
    const float across = scale_ * where.w / size.x, down = scale_ * where.h / size.y;
    const Spot spot{m.a * across, -m.b * across,     -m.c * down,
                    m.d * down,   corner.x * scale_, (referenceScreen.y - corner.y) * scale_};
    colour.a = static_cast<std::uint8_t>(std::lround(static_cast<float>(colour.a) * in.alpha));
    if (colour.a == 0) return;
    Stroke s{std::move(picture), size, spot, colour, in.clip};
    if (s.bounds().w > 0) strokes_.push_back(std::move(s));
}

static float lengthOf(float x, float y) { return y == 0 ? std::abs(x) : std::hypot(x, y); }

// The same wherever it lies, so that nothing is drawn anew because it moves.
static SDL_Point pixelsOf(const Box& box, const Matrix& m, float scale) {
    return {static_cast<int>(std::lround(box.w * lengthOf(m.a, m.b) * scale)),
            static_cast<int>(std::lround(box.h * lengthOf(m.c, m.d) * scale))};
}

static Surface fromImage(const Image& image, int width, int height, bool keepShape) {
    // This surface borrows the pixels of the image without copying them; they are only read, and
    // the image must outlive it.
    const Surface all(
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(image.pixels().data()), image.width(),
                                           image.height(), 32, image.width() * 4, SDL_PIXELFORMAT_ARGB8888),
        SDL_FreeSurface);
    SDL_Rect part{0, 0, image.width(), image.height()};
    // Cuts the largest middle part that has the shape of the target. For 400 x 200 shown at 100 x
    // 100 that is 200 x 200, starting at x = 100.
    if (keepShape) {
        part.w = std::max(1, std::min(part.w, part.h * width / height));
        part.h = std::max(1, std::min(part.h, part.w * height / width));
        part.x = (image.width() - part.w) / 2;
        part.y = (image.height() - part.h) / 2;
    }
    auto made = makeSurface(width, height);
    SDL_SoftStretchLinear(all.get(), &part, made.get(), nullptr);
    return made;
}

Surface Canvas::pictureFor(const Picture& p, int width, int height) {
    // The image is held by what is drawn from it, so that no other can take its address meanwhile.
    const auto holding = [&](Surface made) -> Surface {
        // The deleter frees nothing itself. It carries the real surface and the image, and both
        // are let go with the last copy of the result.
        return {made.get(), [made, image = p.image](SDL_Surface*) {}};
    };
    const auto full = [&]() -> Surface {
        if (p.image) return holding(fromImage(*p.image, width, height, p.keepShape));
        return drawPicture(p.sprite, width, height, scale_);
    };
    const auto finished = [&](Surface s) {
        if (s) markOpaque(*s);
        return s;
    };
    const auto name = p.image ? fmt::format("image {}", fmt::ptr(p.image.get())) : p.sprite;
    if (!p.round) return shelf_.get(name, width, height, [&] { return finished(full()); }).surface;
    constexpr int steps = 360;
    // Whole steps keep the number of different sectors on the shelf small: every fill near .5
    // becomes 180 and shares one entry.
    const int part = static_cast<int>(std::lround(std::clamp(p.fill, 0.f, 1.f) * steps));
    return shelf_
        .get(fmt::format("{} round {}", name, part), width, height,
             [&]() -> Surface {
                 // The whole picture has its own entry, so a moving fill only cuts a new sector.
                 // This asks the shelf again while its outer get is still at work, which
                 // Shelf::get must allow.
                 const auto whole = shelf_.get(name, width, height, full).surface;
                 return whole ? holding(cutSector(whole, static_cast<float>(part) / steps)) : nullptr;
             })
        .surface;
}

void Canvas::add(const Picture& p, const Box& box, const Inherited& in) {
    if ((p.sprite.empty() && !p.image) || p.fill <= 0) return;
    const auto& m = in.matrix;
    const auto [width, height] = pixelsOf(box, m, scale_);
    if (width <= 0 || height <= 0 || screenRect(box, m, scale_).w <= 0) return;
    constexpr int tooLarge = 4096;
    auto picture = pictureFor(p, std::min(width, tooLarge), std::min(height, tooLarge));
    if (!picture) return;
    auto shown = in;
    // A straight fill leaves the picture alone and narrows the clip from the right: at .25 a box
    // of 200 units shows its left 50. The shelf thus keeps one picture for every fill.
    if (!p.round && p.fill < 1) {
        const Box part{0, 0, box.w * std::max(0.f, p.fill), box.h};
        shown.clip = common(in.clip, screenRect(part, m, scale_));
    }
    addStretched(std::move(picture), {0, 0, box.w, box.h}, p.colour, shown);
}

// The body keeps its light and its outline.
static Surface wrapped(SDL_Surface& body, SDL_Surface& skin) {
    auto made = makeSurface(body.w, body.h);
    for (int y = 0; y < body.h; ++y)
        for (int x = 0; x < body.w; ++x) {
            const auto light = row(body, y)[x], colour = row(skin, y * skin.h / body.h)[x * skin.w / body.w];
            // Opacity comes from the body; each colour part is multiplied by the body's light, so
            // light 128 on colour 200 gives 100.
            auto& pixel = row(*made, y)[x] = light & 0xff000000;
            for (int part : {0, 8, 16}) pixel |= (light >> part & 255) * (colour >> part & 255) / 255 << part;
        }
    return made;
}

void Canvas::add(Painting& painting, const Picture* skin, const Box& box, const Inherited& in) {
    const auto [width, height] = pixelsOf(box, in.matrix, scale_);
    // Tested against the clip first, so that paint is not called for what cannot be seen.
    if (width <= 0 || height <= 0 || common(screenRect(box, in.matrix, scale_), in.clip).w <= 0) return;
    auto picture = painting.paint(width, height);
    if (picture && skin && (skin->image || !skin->sprite.empty()))
        if (auto around = pictureFor(*skin, picture->w, picture->h)) picture = wrapped(*picture, *around);
    if (picture) addStretched(std::move(picture), {0, 0, box.w, box.h}, {}, in);
}

void Canvas::add(const Label& label, const Box& box, const Inherited& in) {
    auto style = styleOf(label);
    std::vector<std::string> shortened{label.text};
    const auto& all = label.wrap ? linesOf(label, box.w) : shortened;
    constexpr float leaning = .6f;  // of a line, half of it above and half below
    const auto room = std::max(1L, static_cast<long>(box.h / lineHeight(style) + leaning));
    // Without wrapping, all is shortened itself and holds one line. That never overflows, so the
    // assignment below never copies the list from itself.
    const bool overflows = std::ssize(all) > room;  // it would run over what is below
    if (overflows) {
        shortened.assign(all.begin(), all.begin() + room);
        shortened.back() += "...";
    }
    const auto& lines = overflows ? shortened : all;
    float width = label.wrap ? 0 : textWidth(label.text, style);
    const bool cut = width > box.w && label.align == "typed";  // keeps its size and shows its end
    // Only reached without wrapping, when lines refers to shortened, so the change shows below. In
    // a box of 100, a text of 150 shrinks to two thirds, while one of 300 is cut to its first
    // line.
    if (width > 2 * box.w && box.w > 0 && !cut) {  // even at half the size it would run over what is beside it
        shortened[0] = linesOf(label, box.w).front() + "...";
        width = textWidth(shortened[0], style);
    }
    if (width > box.w && !cut) style.size *= std::max(.5f, box.w / width);
    auto shown = in;
    if (cut) shown.clip = common(in.clip, screenRect(box, in.matrix, scale_));

    const float high = lineHeight(style), height = high * static_cast<float>(lines.size());
    // The upper edge of the first line. Text 40 high in the middle of a box of 100 begins at 70
    // and ends at 30.
    float top = label.lift == "top" ? box.h : label.lift == "bottom" ? height : (box.h + height) / 2;
    const float grown = lengthOf(in.matrix.c, in.matrix.d) * scale_;
    // Text is drawn at the size it has on the screen, never below 6 pixels. A fraction of .75 or
    // more rounds up: 13.8 gives 14, 13.6 gives 13.
    const int pixels = std::max(6, static_cast<int>(style.size * grown + .25f));
    const auto& c = label.colour;
    const Colour ink{c.r, c.g, c.b, 255};
    for (auto& line : lines) {
        top -= high;
        if (line.empty()) continue;
        // Everything that changes the drawn pixels belongs in this key, apart from the size, which
        // is passed beside it. Opacity goes to the stroke instead, so fading text is not drawn
        // again.
        const auto name = fmt::format("{}{:02x}{:02x}{:02x}{}", style.bold ? 'B' : 'R', c.r, c.g, c.b, line);
        auto found = shelf_.get(name, pixels, pixels, [&] { return drawLine(line, style.bold, pixels, ink); });
        if (!found.surface) continue;
        // Uses the height of what the shelf returned, so a line drawn at another size still fills
        // the wanted height.
        const float unit = static_cast<float>(pixels) / static_cast<float>(found.height) / grown;  // of one drawn pixel
        const float w = static_cast<float>(found.surface->w) * unit, h = static_cast<float>(found.surface->h) * unit;
        // A cut text of 150 in a box of 100 starts at -50; the clip hides its beginning.
        const float x = cut || label.align == "right" ? box.w - w : label.align == "centre" ? (box.w - w) / 2 : 0;
        constexpr float capitalsInTheMiddle = .04f;
        const float y = top + (high - h) / 2 - style.size * capitalsInTheMiddle;
        addStretched(std::move(found.surface), {x, y, w, h}, {255, 255, 255, c.a}, shown);
    }
}

// ---- what has changed

void Canvas::join(SDL_Rect r) {
    if (r.w <= 0 || r.h <= 0) return;
    // Keeps the rectangles apart from each other, so no pixel is painted twice. After a union the
    // search starts again, because the larger rectangle may now touch one that was passed before.
    for (std::size_t i = 0; i < changes_.size();) {
        if (!SDL_HasIntersection(&changes_[i], &r)) {
            ++i;
            continue;
        }
        SDL_UnionRect(&changes_[i], &r, &r);
        changes_.erase(changes_.begin() + static_cast<std::ptrdiff_t>(i));
        i = 0;
    }
    changes_.push_back(r);
}

void Canvas::findChanges() {
    changes_.clear();
    // Equal strokes at both ends are skipped. If A B C becomes A X B C, only X remains and only
    // its place is painted.
    std::size_t first = 0, end = strokes_.size(), endBefore = before_.size();
    while (first < end && first < endBefore && strokes_[first] == before_[first]) ++first;
    while (end > first && endBefore > first && strokes_[end - 1] == before_[endBefore - 1]) --end, --endBefore;
    // With equally many strokes left on both sides they are compared in pairs; otherwise each of
    // them counts as changed.
    const bool aligned = end == endBefore;
    for (std::size_t i = first; i < std::max(end, endBefore); ++i) {
        if (aligned && strokes_[i] == before_[i]) continue;
        // Both places count: the new one has to be painted and the old one uncovered.
        if (i < end) join(strokes_[i].bounds());
        if (i < endBefore) join(before_[i].bounds());
    }
}

const std::vector<SDL_Rect>& Canvas::draw(const SceneObject& root) {
    shelf_.nextFrame();
    // The last list becomes before_, and its old memory is used again for the new one.
    before_.swap(strokes_);
    strokes_.clear();
    const SDL_Rect screen{0, 0, surface_->w, surface_->h};
    add(root, {0, 0, referenceScreen.x, referenceScreen.y}, {{}, 1, screen});
    findChanges();
    for (auto& place : changes_) {
        // lowest ends one above the topmost stroke that hides the whole place: if that is stroke
        // 2, it is 3 and painting begins at 2. At 0 nothing hides it, so black goes underneath
        // first.
        std::size_t lowest = strokes_.size();
        while (lowest > 0 && !strokes_[lowest - 1].hides(place)) --lowest;
        if (lowest == 0) SDL_FillRect(surface_.get(), &place, 0xFF000000u);
        for (auto i = lowest ? lowest - 1 : 0; i < strokes_.size(); ++i) paint(*surface_, strokes_[i], place);
    }
    return changes_;
}

void Canvas::save(const std::string& pngFile) const { IMG_SavePNG(surface_.get(), pngFile.c_str()); }

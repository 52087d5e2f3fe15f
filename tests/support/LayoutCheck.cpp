/*
 * Walks a scene from the root down, carrying each object's box and matrix along, and gathers a
 * line of text for each thing that a person would stumble over. The walk also collects the targets
 * for taps; only when it is complete are these compared with each other, so the scene must stay as
 * it is between the two steps. With a canvas the client's whole scene is drawn once beforehand,
 * its labels transparent, and the texts are then measured against those pixels.
 */
#include "tests/support/LayoutCheck.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/drawing/canvas.h"
#include "engine/drawing/fonts.h"
#include "engine/drawing/pictures.h"
#include "engine/engine.h"
#include "engine/interface/input.h"
#include "engine/interface/placement.h"

namespace {

constexpr float finger = 104;                // units
constexpr float narrowest = 96;              // ten keys stand side by side
constexpr float slack = 6;                   // roundings, and edges that touch
constexpr float mayHang = 30;                // a counter on the corner of a button
constexpr float smallest = .68f;             // of its size: a text that is drawn smaller is hard to read
constexpr float large = 72, largeBold = 56;  // such a text may stand out less

struct Frame {  // on the screen, upright
    float left = 0, bottom = 0, right = 0, top = 0;
    // Both directions must share more than the slack: two buttons that have 5 units in common
    // sideways and 100 upwards only touch.
    bool overlaps(const Frame& o) const {
        return std::min(right, o.right) - std::max(left, o.left) > slack &&
               std::min(top, o.top) - std::max(bottom, o.bottom) > slack;
    }
    bool inside(const Frame& o, float hang) const {
        return left >= o.left - hang && bottom >= o.bottom - hang && right <= o.right + hang && top <= o.top + hang;
    }
};

struct Target {
    const SceneObject* object;
    Frame frame;
};

// The usual relative luminance of sRGB: each part is made linear before it is weighed. The weights
// add up to 1, so black gives 0 and white gives 1.
float light(float r, float g, float b) {  // of a colour whose parts go to 255, as eyes see it
    const auto linear = [](float part) {
        part /= 255;
        return part <= .04045f ? part / 12.92f : std::pow((part + .055f) / 1.055f, 2.4f);
    };
    return .2126f * linear(r) + .7152f * linear(g) + .0722f * linear(b);
}

// The screen without its texts.
class Ground {
public:
    // The labels are hidden by their alpha alone and get it back in the same order, so the scene
    // is unchanged afterwards.
    explicit Ground(Canvas& canvas) : canvas_(canvas) {
        const auto labels = client().root.below<Label>();
        std::vector<std::uint8_t> alphas;
        for (auto* label : labels) alphas.push_back(std::exchange(label->colour.a, std::uint8_t(0)));
        canvas.draw(client().root);
        auto alpha = alphas.begin();
        for (auto* label : labels) label->colour.a = *alpha++;
    }

    // How a colour stands out from what lies there; a fifth of the place may do worse.
    float contrast(const Frame& f, const Colour& ink) const {
        const auto& s = *canvas_.surface();
        const float scale = static_cast<float>(s.w) / referenceScreen.x, opacity = static_cast<float>(ink.a) / 255;
        // Rows of the surface count downwards while frames count upwards, so the top of a frame
        // gives the first row. What lies beyond the edge is clamped away.
        const auto pixel = [&](float at, int most) { return std::clamp(static_cast<int>(at * scale), 0, most); };
        std::vector<float> all;
        for (int y = pixel(referenceScreen.y - f.top, s.h); y < pixel(referenceScreen.y - f.bottom, s.h); ++y)
            for (int x = pixel(f.left, s.w); x < pixel(f.right, s.w); ++x) {
                const auto p = row(s, y)[x];
                const auto r = static_cast<float>(p >> 16 & 255), g = static_cast<float>(p >> 8 & 255),
                           b = static_cast<float>(p & 255);
                // Ink that is partly transparent is mixed with what lies behind it first: white at
                // half opacity on black is seen as a middle grey, not as white.
                const float behind = light(r, g, b),
                            seen = light(std::lerp(r, ink.r, opacity), std::lerp(g, ink.g, opacity),
                                         std::lerp(b, ink.b, opacity));
                all.push_back((std::max(behind, seen) + .05f) / (std::min(behind, seen) + .05f));
            }
        // No pixel lies on the screen. 21 is the highest ratio there is, 1.05 to 0.05, so such a
        // text is never reported.
        if (all.empty()) return 21;
        // Of 100 pixels the one at index 20 counts, so 20 may be worse. With fewer than five
        // pixels it is the worst one.
        const auto fifth = all.begin() + static_cast<std::ptrdiff_t>(all.size() / 5);
        std::nth_element(all.begin(), fifth, all.end());
        return *fifth;
    }

private:
    Canvas& canvas_;
};

class Check {
public:
    explicit Check(const Ground* ground) : ground_(ground) {}
    std::vector<std::string> found;

    // The plate is the nearest large picture around the object, or else the screen; nothing may
    // stick out of it by more than a counter hangs over. Inside a scrolling list this is not
    // asked, as its content may well lie outside. An object that is faded out or shrunk to nothing
    // ends the walk for all that is below it.
    void visit(const SceneObject& o, const Box& box, const Matrix& m, const Frame& plate, bool scrolls) {
        if (auto* group = o.get<CanvasGroup>(); group && group->alpha < .05f) return;
        if (std::abs(o.scale.x) < .05f || std::abs(o.scale.y) < .05f) return;
        const Vec2 a = m.at({0, 0}), b = m.at({box.w, box.h});
        // The corners are sorted, as a negative scale swaps them.
        const Frame mine{std::min(a.x, b.x), std::min(a.y, b.y), std::max(a.x, b.x), std::max(a.y, b.y)};
        const bool upright = std::abs(m.b) < .01f;
        auto* label = o.get<Label>();
        auto* picture = o.get<Picture>();
        const bool seen = (label && !label->text.empty()) || (picture && (picture->image || !picture->sprite.empty()));

        if (picture && !picture->sprite.empty() && !hasPicture(picture->sprite))
            say(o, "there is no picture " + picture->sprite);
        if (label && !label->text.empty()) checkText(o, *label, box);
        if (label && !label->text.empty() && ground_ && upright) checkContrast(o, *label, box, m);
        if (seen && upright && !scrolls && !mine.inside(plate, mayHang)) say(o, "sticks out");
        // A scroll area takes touches too, but it is no target: what it holds is not compared with
        // it.
        if (o.get<Touchable>() && !o.get<ScrollArea>()) targets_.push_back({&o, mine});

        // Only a picture over 104 wide and 52 high becomes the plate of its children. A small icon
        // hands on the plate that it was given itself.
        const bool isPlate = picture && box.w > finger && box.h > finger / 2 && upright;
        const bool list = scrolls || o.get<ScrollArea>();
        for (auto& child : placeChildren(o, {box.w, box.h}))
            visit(*child.object, child.box, m.into(child.box, *child.object), isPlate ? mine : plate, list);
    }

    // A target counts only when a touch in its middle reaches it. Each pair is then compared once,
    // and the later target of the two gets the complaint.
    void checkTargets(const SceneObject& root) {
        std::erase_if(targets_, [&](const Target& t) {  // what lies below a box is not to be tapped now
            const auto* hit = touchedAt(root, {(t.frame.left + t.frame.right) / 2, (t.frame.bottom + t.frame.top) / 2});
            return hit != t.object;
        });
        for (std::size_t i = 0; i < targets_.size(); ++i) {
            const auto& [object, frame] = targets_[i];
            const float w = frame.right - frame.left, h = frame.top - frame.bottom;
            if (w < narrowest || h < finger - 1)
                say(*object, fmt::format("is {:.0f} x {:.0f}, too small for a finger", w, h));
            for (std::size_t k = 0; k < i; ++k)
                if (frame.overlaps(targets_[k].frame)) say(*object, "lies over " + targets_[k].object->name);
        }
    }

private:
    void checkText(const SceneObject& o, const Label& label, const Box& box) {
        const auto style = styleOf(label);
        if (!label.wrap) {
            // A single line may be drawn smaller, down to .68 of its size: 140 units fit into a
            // box of 100 (95.2), 150 do not (102).
            const float width = textWidth(label.text, style);
            if (width * smallest > box.w)
                say(o, fmt::format("\"{}\" needs {:.0f} of {:.0f}", label.text, width, box.w));
        } else if (const float height = textHeight(label, box.w); height > box.h + slack) {
            say(o, fmt::format("\"{}\" is {:.0f} high in {:.0f}", label.text, height, box.h));
        }
    }

    // Where the letters stand, not all of their rectangle.
    void checkContrast(const SceneObject& o, const Label& label, const Box& box, const Matrix& m) {
        const auto style = styleOf(label);
        // The letters are taken as a strip, 70% of the font size high, in the middle of the box. A
        // centred text of 100 in a box of 300 is measured from 100 to 200.
        const float w = std::min(textWidth(label.text, style), box.w), h = std::min(style.size * .7f, box.h);
        const float x = label.align == "left" ? 0 : label.align == "right" ? box.w - w : (box.w - w) / 2;
        const Vec2 a = m.at({x, (box.h - h) / 2}), b = m.at({x + w, (box.h + h) / 2});
        // Large letters need 3 to 1, others 4.5 to 1. At size 56 a bold text is large, a regular
        // one is not.
        const float least = style.size >= (style.bold ? largeBold : large) ? 3 : 4.5f;
        if (const float contrast = ground_->contrast({a.x, a.y, b.x, b.y}, label.colour); contrast < least)
            say(o, fmt::format("\"{}\" stands out {:.1f} to 1, not {}", label.text, contrast, least));
    }

    void say(const SceneObject& o, const std::string& what) {
        std::string path = o.name;
        // The topmost object, which has no parent, is left out of the path.
        for (auto* p = o.parent(); p && p->parent(); p = p->parent()) path = p->name + "/" + path;
        found.push_back(path + ": " + what);
    }

    const Ground* ground_;
    std::vector<Target> targets_;
};

}  // namespace

std::vector<std::string> stumbles(const SceneObject& root, Canvas* canvas) {
    const auto ground = canvas ? std::make_unique<Ground>(*canvas) : nullptr;
    // The check keeps a bare pointer to the ground, which therefore has to live as long. Null
    // turns off the measuring of contrast.
    Check check(ground.get());
    const auto place = placeOf(root);
    check.visit(root, place.box, place.matrix, {0, 0, referenceScreen.x, referenceScreen.y}, false);
    check.checkTargets(root);
    return std::move(check.found);
}

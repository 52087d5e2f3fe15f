#include "tests/support/LayoutCheck.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/drawing/fonts.h"
#include "engine/drawing/pictures.h"
#include "engine/engine.h"
#include "engine/interface/input.h"
#include "engine/interface/placement.h"

namespace {

constexpr float finger = 104;     // units
constexpr float narrowest = 96;   // ten keys stand side by side
constexpr float slack = 6;        // roundings, and edges that touch
constexpr float mayHang = 30;     // a counter on the corner of a button
constexpr float smallest = .68f;  // of its size: a text that is drawn smaller is hard to read

struct Frame {  // on the screen, upright
    float left = 0, bottom = 0, right = 0, top = 0;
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

class Check {
public:
    std::vector<std::string> found;

    void visit(const SceneObject& o, const Box& box, const Matrix& m, const Frame& plate, bool scrolls) {
        if (auto* group = o.get<CanvasGroup>(); group && group->alpha < .05f) return;
        if (std::abs(o.scale.x) < .05f || std::abs(o.scale.y) < .05f) return;
        const Vec2 a = m.at({0, 0}), b = m.at({box.w, box.h});
        const Frame mine{std::min(a.x, b.x), std::min(a.y, b.y), std::max(a.x, b.x), std::max(a.y, b.y)};
        const bool upright = std::abs(m.b) < .01f;
        auto* label = o.get<Label>();
        auto* picture = o.get<Picture>();
        const bool seen = (label && !label->text.empty()) || (picture && (picture->image || !picture->sprite.empty()));

        if (picture && !picture->sprite.empty() && !hasPicture(picture->sprite))
            say(o, "there is no picture " + picture->sprite);
        if (label && !label->text.empty()) checkText(o, *label, box);
        if (seen && upright && !scrolls && !mine.inside(plate, mayHang)) say(o, "sticks out");
        if (o.get<Touchable>() && !o.get<ScrollArea>()) targets_.push_back({&o, mine});

        const bool isPlate = picture && box.w > finger && box.h > finger / 2 && upright;
        const bool list = scrolls || o.get<ScrollArea>();
        for (auto& child : placeChildren(o, {box.w, box.h}))
            visit(*child.object, child.box, m.into(child.box, *child.object), isPlate ? mine : plate, list);
    }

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
            const float width = textWidth(label.text, style);
            if (width * smallest > box.w)
                say(o, fmt::format("\"{}\" needs {:.0f} of {:.0f}", label.text, width, box.w));
        } else if (const float height = textHeight(label, box.w); height > box.h + slack) {
            say(o, fmt::format("\"{}\" is {:.0f} high in {:.0f}", label.text, height, box.h));
        }
    }

    void say(const SceneObject& o, const std::string& what) {
        std::string path = o.name;
        for (auto* p = o.parent(); p && p->parent(); p = p->parent()) path = p->name + "/" + path;
        found.push_back(path + ": " + what);
    }

    std::vector<Target> targets_;
};

}  // namespace

std::vector<std::string> stumbles(const SceneObject& root) {
    Check check;
    const auto place = placeOf(root);
    check.visit(root, place.box, place.matrix, {0, 0, referenceScreen.x, referenceScreen.y}, false);
    check.checkTargets(root);
    return std::move(check.found);
}

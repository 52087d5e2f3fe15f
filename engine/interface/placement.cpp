/*
 * Works out boxes and screen matrices from the object tree, with y growing upwards. placeChildren
 * puts children either freely by their anchors or by the parent's arrangement, as a line or a
 * grid. contentSize runs the same arrangement just to measure it, and heightIn calls it for
 * objects that fit their content, so measuring recurses into nested arrangements. placeOf climbs
 * to the root and lays out the siblings at each level on the way back, chaining the matrices.
 */
#include "engine/interface/placement.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/drawing/fonts.h"
#include "engine/interface/widgets.h"

Matrix Matrix::into(const Box& box, const SceneObject& o) const {
    const Vec2 pivot{box.w * o.rect.pivot.x, box.h * o.rect.pivot.y};
    const float turn = o.rotation * std::numbers::pi_v<float> / 180;
    const float cosine = o.rotation == 0 ? 1 : std::cos(turn), sine = o.rotation == 0 ? 0 : std::sin(turn);
    const float ma = cosine * o.scale.x, mb = sine * o.scale.x, mc = -sine * o.scale.y, md = cosine * o.scale.y;
    // The offset keeps the pivot where it is under scale and rotation. A box at x 100, 200 wide,
    // with pivot 0.5 and scale 2 gets mx = 100 + 100 - 200 = 0, so it spans 0 to 400 around the
    // same middle, 200.
    const float mx = box.x + pivot.x - ma * pivot.x - mc * pivot.y, my = box.y + pivot.y - mb * pivot.x - md * pivot.y;
    return {a * ma + c * mb, b * ma + d * mb,     a * mc + c * md,
            b * mc + d * md, a * mx + c * my + x, b * mx + d * my + y};
}

Vec2 Matrix::from(Vec2 screen) const {
    const float determinant = a * d - b * c, u = screen.x - x, v = screen.y - y;
    // A scale of 0 flattens the rectangle and leaves nothing to invert; the result then lies
    // outside, left of and below the corner.
    if (determinant == 0) return {-1, -1};
    return {(d * u - c * v) / determinant, (-b * u + a * v) / determinant};
}

static bool fillsWidth(const Rect& r) { return r.anchorMin.x != r.anchorMax.x; }
static bool fillsHeight(const Rect& r) { return r.anchorMin.y != r.anchorMax.y; }

float heightIn(const SceneObject& o, float width) {
    const float most = o.rect.size.y;
    if (!o.fits) return most;
    const auto* label = o.get<Label>();
    // The height of 0 stands for unknown. An object without a Label or an arrangement gets that 0
    // back as its height.
    const float high = label ? textHeight(*label, width) : contentSize(o, {width, 0}).y;
    // A positive rect height is a ceiling: content of 420 with a size of 300 gives 300, with a
    // size of 0 it gives 420.
    return most > 0 ? std::min(high, most) : high;
}

namespace {
struct Sizes {
    std::vector<Placed> children;
    float used = 0;  // along the direction, gaps included
};
}  // namespace

static std::vector<SceneObject*> shown(const SceneObject& parent) {
    std::vector<SceneObject*> list;
    for (auto& c : parent.children())
        if (c->active() && c->alive()) list.push_back(c.get());
    return list;
}

// Children in one line; those that fill the direction share what the others leave.
static Sizes line(const SceneObject& parent, Vec2 inner, bool down) {
    const auto& way = parent.arrangement;
    Sizes s;
    float rest = down ? inner.y : inner.x;
    int shares = 0;
    for (auto* o : shown(parent)) {
        const auto& r = o->rect;
        // For a stretched child, size is added to the room, so a negative one leaves a margin.
        const float w = fillsWidth(r) ? inner.x + r.size.x : r.size.x;
        float h = down ? heightIn(*o, w) : fillsHeight(r) ? inner.y + r.size.y : heightIn(*o, w);
        bool fills = down ? !o->fits && fillsHeight(r) : fillsWidth(r);
        if (fills && down && inner.y <= 0) {  // how high would it like to be? As high as its content
            h = contentSize(*o, {w, 0}).y;
            fills = false;
        }
        if (fills)
            ++shares;
        else
            rest -= down ? h : w;
        // -1 marks the extent along the line that has to wait for the share, which is known only
        // after all children are counted.
        s.children.push_back({o, {0, 0, down || !fills ? w : -1, !down || !fills ? h : -1}});
    }
    if (!s.children.empty()) rest -= way.gap * static_cast<float>(s.children.size() - 1);
    // With 500 of room, a gap of 10, fixed children of 100 and 120 and two that fill, 500 - 220 -
    // 30 = 250 remains, or 125 each.
    const float share = shares ? std::max(0.f, rest / static_cast<float>(shares)) : 0;
    float pen = 0;
    for (auto& [o, box] : s.children) {
        if (box.w < 0) {
            box.w = share;
            // The first height was measured at the full inner width; at the narrower share a text
            // may wrap into more lines.
            if (o->fits) box.h = heightIn(*o, share);
        }
        if (box.h < 0) box.h = share;
        if (down) {
            box.x = way.left + (inner.x - box.w) * o->rect.pivot.x;
            // Boxes hang down from 0 at the top of the content, hence the negative y;
            // placeChildren moves them into the parent's coordinates.
            box.y = -(pen + box.h);
            pen += box.h + way.gap;
        } else {
            box.x = way.left + pen;
            box.y = -inner.y + (inner.y - box.h) * o->rect.pivot.y;
            pen += box.w + way.gap;
        }
    }
    // The last child's gap does not count, and an empty line must not come out negative.
    s.used = std::max(0.f, pen - way.gap);
    return s;
}

static Sizes grid(const SceneObject& parent, Vec2 inner) {
    const auto& way = parent.arrangement;
    Sizes s;
    const int columns = std::max(1, way.columns);
    // Three columns with a gap of 10 in 500 are (500 - 20) / 3 = 160 wide.
    const float width = (inner.x - way.gap * static_cast<float>(columns - 1)) / static_cast<float>(columns);
    float top = 0, row = 0;
    int column = 0;
    for (auto* o : shown(parent)) {
        const float h = heightIn(*o, width);
        s.children.push_back({o, {way.left + static_cast<float>(column) * (width + way.gap), -(top + h), width, h}});
        row = std::max(row, h);
        // Updated with each child, so that a last row that is not full counts too.
        s.used = top + row;
        if (++column < columns) continue;
        column = 0;
        top += row + way.gap;
        row = 0;
    }
    return s;
}

static Sizes arrange(const SceneObject& parent, Vec2 size) {
    const auto& way = parent.arrangement;
    const Vec2 inner{size.x - way.left - way.right, size.y - way.top - way.bottom};
    if (way.direction == Arrangement::Grid) return grid(parent, inner);
    return line(parent, inner, way.direction == Arrangement::Down);
}

static Box placeFree(const SceneObject& o, Vec2 size) {
    const auto& r = o.rect;
    const Vec2 span = r.anchorMax - r.anchorMin;
    // With anchors 0 and 1, pivot 0.5, position 0 and size -40 in a parent 1000 wide, the width is
    // 960 and x is 500 - 480 = 20, a margin of 20 on both sides.
    const float w = span.x * size.x + r.size.x;
    const float h = o.fits ? heightIn(o, w) : span.y * size.y + r.size.y;
    const float x = (r.anchorMin.x + span.x * r.pivot.x) * size.x + r.position.x;
    const float y = (r.anchorMin.y + span.y * r.pivot.y) * size.y + r.position.y;
    return {x - w * r.pivot.x, y - h * r.pivot.y, w, h};
}

std::vector<Placed> placeChildren(const SceneObject& parent, Vec2 size) {
    const auto& way = parent.arrangement;
    std::vector<Placed> list;
    if (way.direction == Arrangement::None) {
        for (auto* o : shown(parent)) list.push_back({o, placeFree(*o, size)});
    } else {
        list = arrange(parent, size).children;
        for (auto& p : list) p.box.y += size.y - way.top;
    }
    for (auto& p : list) {
        p.box.x -= way.scrolled.x;
        // Since y points up, adding moves the content up and brings what is further down into
        // view.
        p.box.y += way.scrolled.y;
    }
    return list;
}

Vec2 contentSize(const SceneObject& parent, Vec2 size) {
    const auto& way = parent.arrangement;
    if (way.direction == Arrangement::None) return size;
    const auto content = arrange(parent, size);
    if (way.direction != Arrangement::Right) return {size.x, content.used + way.top + way.bottom};
    float height = size.y;
    // A row asked without a height derives it from its children; a given height is returned
    // unchanged.
    if (height <= 0)  // as high as the highest of them
        for (auto& p : content.children) height = std::max(height, p.box.h + way.top + way.bottom);
    return {content.used + way.left + way.right, height};
}

Place placeOf(const SceneObject& o) {
    if (!o.parent()) return {{0, 0, referenceScreen.x, referenceScreen.y}, {}};
    const auto above = placeOf(*o.parent());
    for (auto& p : placeChildren(*o.parent(), above.size()))
        if (p.object == &o) return {p.box, above.matrix.into(p.box, o)};
    const auto box = placeFree(o, above.size());  // switched off: where it would lie by itself
    return {box, above.matrix.into(box, o)};
}

Vec2 positionOver(const SceneObject& mover, const SceneObject& target) {
    const Vec2 middle = placeOf(target).centre();
    if (!mover.parent()) return middle;
    const auto above = placeOf(*mover.parent());
    const auto& r = mover.rect;
    const Vec2 span = r.anchorMax - r.anchorMin;
    // The point from which placeFree counts rect.position. Subtracting it from the target's
    // middle, taken into the parent's coordinates, gives a position for a parent that does not
    // arrange its children.
    const Vec2 origin{(r.anchorMin.x + span.x * r.pivot.x) * above.box.w,
                      (r.anchorMin.y + span.y * r.pivot.y) * above.box.h};
    return above.matrix.from(middle) - origin;
}

#pragma once
// Where things lie. Computed when something is drawn or touched, never kept.
#include "engine/scene/object.h"

inline constexpr Vec2 referenceScreen{1080, 1920};

struct Box {  // in the parent, from its lower left corner
    float x = 0, y = 0, w = 0, h = 0;
};

// From a point of a rectangle, measured from its lower left corner, to the screen.
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;
    Matrix into(const Box&, const SceneObject&) const;  // of this child, placed there
    Vec2 at(Vec2 p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
    Vec2 from(Vec2 screen) const;
};

struct Placed {
    SceneObject* object;
    Box box;
};
// The children that are on, in drawing order, in a parent of this size.
std::vector<Placed> placeChildren(const SceneObject& parent, Vec2 size);
// How high an object is in a parent of this width, whose height plays no part.
float heightIn(const SceneObject&, float width);
// How much room the arranged children take, padding included.
Vec2 contentSize(const SceneObject& parent, Vec2 size);

struct Place {
    Box box;
    Matrix matrix;
    Vec2 size() const { return {box.w, box.h}; }
    Vec2 centre() const { return matrix.at({box.w / 2, box.h / 2}); }
};
Place placeOf(const SceneObject&);
// The position at which an object lies with its pivot in the middle of another one, wherever that is in the scene.
Vec2 positionOver(const SceneObject& mover, const SceneObject& target);

#pragma once
#include "engine/drawing/surface.h"
#include "engine/scene/object.h"

// A picture that is made anew by code while it is seen, as of a body that turns in space. A Picture on the same object
// is its skin.
class Painting : public Component {
public:
    // In pixels. The same surface again says that nothing has changed.
    virtual Surface paint(int width, int height) = 0;
};

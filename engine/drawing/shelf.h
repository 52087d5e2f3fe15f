#pragma once
#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/drawing/surface.h"

// Keeps drawn pictures in the sizes in which they are seen. One that grows or shrinks just now is shown from a size
// that is there already, and drawn anew when it rests. What has not been seen for a while is given back.
class Shelf {
public:
    struct Found {
        Surface surface;
        int width, height;  // the size it was asked for when it was drawn
    };
    // `draw` makes it in exactly this size; none stays none.
    Found get(const std::string& name, int width, int height, const std::function<Surface()>& draw);
    void nextFrame();

private:
    struct Kept : Found {
        std::int64_t asked = 0;  // in which frame, last
        bool drawn = false;
    };

    std::unordered_map<std::string, std::vector<Kept>> all_;
    std::int64_t frame_ = 1;
};

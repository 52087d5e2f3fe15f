/*
 * Finds a picture by name and size, or calls draw() for it and keeps the result. A size asked for
 * the first time may be answered by a similar one; asked for again in the next frame, it is drawn.
 * This rests on nextFrame() being called once a frame.
 */
#include "engine/drawing/shelf.h"

#include <algorithm>
#include <cstdlib>

Shelf::Found Shelf::get(const std::string& name, int width, int height, const std::function<Surface()>& draw) {
    auto& sizes = all_[name];
    auto exact =
        std::find_if(sizes.begin(), sizes.end(), [&](auto& k) { return k.width == width && k.height == height; });
    if (exact != sizes.end() && exact->drawn) {
        exact->asked = frame_;
        return *exact;
    }
    const bool resting = exact != sizes.end() && exact->asked == frame_ - 1;
    if (exact == sizes.end()) exact = sizes.insert(sizes.end(), Kept{{nullptr, width, height}});
    exact->asked = frame_;
    if (!resting) {
        const auto alike = [&](const Kept& k) {  // else its corners would be pulled out of shape
            // At most 2 percent apart: 100 x 50 still serves for 102 x 50.
            return std::abs(k.width * height - k.height * width) * 50 <= k.width * height;
        };
        Kept* near = nullptr;  // the smallest that is large enough, nearly
        for (auto& k : sizes)
            if (k.drawn && k.surface && alike(k) && k.width * 5 >= width * 4 && k.width <= width * 2 &&
                (!near || k.width < near->width))
                near = &k;
        if (near) {
            // Counts as seen, or nextFrame() would drop the size that stands in.
            near->asked = frame_;
            return *near;
        }
    }
    // Set even if draw() returns none, which is then the kept answer.
    exact->drawn = true;
    exact->surface = draw();
    return *exact;
}

void Shelf::nextFrame() {
    constexpr std::int64_t tidyEvery = 256, longAgo = 60;
    if (++frame_ % tidyEvery) return;
    for (auto i = all_.begin(); i != all_.end();) {
        std::erase_if(i->second, [&](auto& k) { return k.asked < frame_ - longAgo; });
        i = i->second.empty() ? all_.erase(i) : std::next(i);
    }
}

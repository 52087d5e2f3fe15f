#include "engine/drawing/shelf.h"

#include <algorithm>
#include <cstdlib>

static std::size_t bytesOf(const Surface& s) {
    return s ? static_cast<std::size_t>(s->pitch) * static_cast<std::size_t>(s->h) : 0;
}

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
            return std::abs(k.width * height - k.height * width) * 50 <= k.width * height;
        };
        Kept* near = nullptr;  // the smallest that is large enough, nearly
        for (auto& k : sizes)
            if (k.drawn && k.surface && alike(k) && k.width * 5 >= width * 4 && k.width <= width * 2 &&
                (!near || k.width < near->width))
                near = &k;
        if (near) {
            near->asked = frame_;
            return *near;
        }
    }
    exact->drawn = true;
    exact->surface = draw();
    bytes_ += bytesOf(exact->surface);
    return *exact;
}

void Shelf::nextFrame() {
    ++frame_;
    constexpr std::size_t most = 40u << 20;
    if (frame_ % 1024 == 0 || (bytes_ > most && frame_ % 64 == 0)) tidy();
}

void Shelf::tidy() {
    constexpr std::int64_t longAgo = 60;
    bytes_ = 0;
    for (auto i = all_.begin(); i != all_.end();) {
        std::erase_if(i->second, [&](auto& k) { return k.asked < frame_ - longAgo; });
        for (auto& k : i->second) bytes_ += bytesOf(k.surface);
        i = i->second.empty() ? all_.erase(i) : std::next(i);
    }
}

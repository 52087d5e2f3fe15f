/*
 * Wraps shapes in an <svg> element of the wanted pixel size and has SDL_image rasterise it.
 * withValues fills in colours beforehand, as plain text.
 */
#include "engine/drawing/vectors.h"

#include <SDL_image.h>
#include <fmt/format.h>

Surface drawVectors(const std::string& shapes, View view, int width, int height) {
    const float x = static_cast<float>(width) / view.width, y = static_cast<float>(height) / view.height;
    View seen = view;
    // The view grows on the side with room to spare, and the drawing stays centred: 100 x 100
    // shown in 200 x 100 pixels becomes a view 200 wide that begins at -50.
    if (view.keepsShape && x > y) seen.width = view.width * x / y;
    if (view.keepsShape && y > x) seen.height = view.height * y / x;
    const auto svg = fmt::format(
        "<svg xmlns='http://www.w3.org/2000/svg' width='{}' height='{}' viewBox='{} {} {} {}'>{}</svg>", width, height,
        (view.width - seen.width) / 2, (view.height - seen.height) / 2, seen.width, seen.height, shapes);
    // Reads straight from svg, which has to outlive the stream.
    auto* from = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
    auto* drawn = IMG_LoadSizedSVG_RW(from, width, height);
    SDL_RWclose(from);
    return adopt(drawn);
}

std::string withValues(std::string shapes, const std::map<std::string, std::string>& values) {
    for (auto at = shapes.find('$'); at != shapes.npos; at = shapes.find('$', at)) {
        auto end = at + 1;
        while (end < shapes.size() && std::isalnum(static_cast<unsigned char>(shapes[end]))) ++end;
        const auto value = values.find(shapes.substr(at + 1, end - at - 1));
        const std::string text = value == values.end() ? "none" : value->second;
        shapes.replace(at, end - at, text);
        // Goes on behind the inserted text, so a $ within a value is not replaced again.
        at += text.size();
    }
    return shapes;
}

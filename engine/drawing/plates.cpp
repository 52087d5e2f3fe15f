/*
 * Writes a plate's layers as SVG shapes into one string and has drawVectors paint them together,
 * later layers over earlier ones. Lengths in the description are units and are multiplied by
 * pixelsPerUnit, while width and height are pixels already. A plate wider than its corners need is
 * painted narrow and then widened, so its vector drawing costs no more than that of a small one.
 */
#include "engine/drawing/plates.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/drawing/vectors.h"

static std::string layerShapes(pugi::xml_node layer, int number, float width, float height, float scale) {
    float inset[4] = {};
    std::sscanf(layer.attribute("inset").as_string("0 0 0 0"), "%f %f %f %f", inset, inset + 1, inset + 2, inset + 3);
    const float line = layer.attribute("width").as_float(layer.attribute("edge") ? 2 : 0) * scale;
    // SVG draws a stroke half inside and half outside its outline, so the rectangle moves in by
    // half a line. With no inset and a line of 4 pixels, x is 2 and the stroke covers 0 to 4.
    const float x = inset[3] * scale + line / 2, y = inset[0] * scale + line / 2;
    const float w = width - x - inset[1] * scale - line / 2, h = height - y - inset[2] * scale - line / 2;
    if (w <= 0 || h <= 0) return {};
    const float radius = std::min({layer.attribute("radius").as_float() * scale, w / 2, h / 2});
    const auto* top = layer.attribute("top").as_string("none");
    const auto* bottom = layer.attribute("bottom").as_string(top);
    const float alpha = layer.attribute("alpha").as_float(1);
    // All layers share one <svg>, so the number keeps their gradients apart.
    const std::string fill = top == std::string_view("none") ? "none" : fmt::format("url(#g{})", number);
    return fmt::format(
        "<defs><linearGradient id='g{0}' x1='0%' y1='0%' x2='0%' y2='100%'><stop offset='0' stop-color='{1}' "
        "stop-opacity='{9}'/>"
        "<stop offset='1' stop-color='{2}' stop-opacity='{9}'/></linearGradient></defs><rect x='{3}' y='{4}' "
        "width='{5}' height='{6}' "
        "rx='{7}' fill='{8}' stroke='{10}' stroke-opacity='{9}' stroke-width='{11}'/>",
        number, top, bottom, x, y, w, h, radius, fill, alpha, layer.attribute("edge").as_string("none"), line);
}

// All columns between the corners are alike: a narrow plate is drawn and its middle column repeated.
static Surface widened(const Surface& narrow, int width) {
    auto wide = makeSurface(width, narrow->h);
    const int half = narrow->w / 2;
    for (int y = 0; y < wide->h; ++y) {
        const auto* from = row(*narrow, y);
        auto* to = row(*wide, y);
        std::copy(from, from + half, to);
        // The narrow width is odd when this is called: of 21 columns, 0 to 9 and 11 to 20 are
        // copied to the ends and column 10 fills the rest.
        std::fill(to + half, to + width - half, from[half]);
        std::copy(from + narrow->w - half, from + narrow->w, to + width - half);
    }
    return wide;
}

Surface drawPlate(pugi::xml_node plate, int width, int height, float pixelsPerUnit) {
    float corner = 0;
    for (auto layer : plate.children("layer")) {
        float inset[4] = {};
        std::sscanf(layer.attribute("inset").as_string("0 0 0 0"), "%f %f %f %f", inset, inset + 1, inset + 2,
                    inset + 3);
        corner = std::max(corner, layer.attribute("radius").as_float() + std::max(inset[1], inset[3]));
    }
    // A corner of 20 units at 1.5 pixels each gives 33 with the 3 spare pixels, thus 2 * 33 + 1 =
    // 67 columns.
    const int narrow = std::min(width, 2 * static_cast<int>(corner * pixelsPerUnit + 3) + 1);
    std::string shapes;
    int number = 0;
    for (auto layer : plate.children("layer"))
        shapes += layerShapes(layer, number++, static_cast<float>(narrow), static_cast<float>(height), pixelsPerUnit);
    auto drawn = drawVectors(shapes, {static_cast<float>(narrow), static_cast<float>(height)}, narrow, height);
    return narrow < width && drawn ? widened(drawn, width) : drawn;
}

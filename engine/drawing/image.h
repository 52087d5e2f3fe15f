#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// A picture that is no drawing of the game's own: downloaded, or taken from the screen.
class Image {
public:
    Image(int width, int height, std::vector<std::uint32_t> pixels);

    // From a PNG, JPEG or GIF file. None when it is broken, something else, or larger than any picture of the game.
    static std::shared_ptr<const Image> decode(std::string_view file);
    std::string png() const;

    int width() const { return width_; }
    int height() const { return height_; }
    const std::vector<std::uint32_t>& pixels() const { return pixels_; }  // row by row from the top, 0xAARRGGBB

private:
    int width_, height_;
    std::vector<std::uint32_t> pixels_;
};

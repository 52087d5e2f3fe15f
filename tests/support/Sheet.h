#pragma once
#include <string>
#include <vector>

#include "engine/drawing/surface.h"

// Many pictures side by side, each with its name, as PNG files below build/sheets: to look at, not to compare.
class Sheet {
public:
    Sheet(std::string name, int pictureWidth, int pictureHeight);
    ~Sheet();  // writes what is left
    void add(const std::string& title, const SDL_Surface& picture);

private:
    void write();
    std::string name_;
    int width_, height_, page_ = 0;
    std::vector<std::pair<std::string, Surface>> cells_;
};

/*
 * Collects pictures, scaled to one size, and lays them out in rows on a page with the titles
 * below. A page is written as soon as it is full, and the destructor writes the rest.
 */
#include "tests/support/Sheet.h"

#include <SDL_image.h>

#include <algorithm>
#include <filesystem>

#include "engine/drawing/fonts.h"
#include "engine/storage/folders.h"

static constexpr int pageWidth = 1600, pageHeight = 1500, gap = 10, titleHeight = 26;

Sheet::Sheet(std::string name, int pictureWidth, int pictureHeight)
    : name_(std::move(name)), width_(pictureWidth), height_(pictureHeight) {}

Sheet::~Sheet() {
    if (!cells_.empty()) write();
}

void Sheet::add(const std::string& title, const SDL_Surface& picture) {
    auto small = makeSurface(width_, height_);
    SDL_SoftStretchLinear(const_cast<SDL_Surface*>(&picture), nullptr, small.get(), nullptr);
    cells_.emplace_back(title, small);
    // Pictures of 390 by 464 give 1600 / 400 = 4 columns and 1500 / 500 = 3 rows, so the twelfth
    // one writes the page. A very high picture still gets one row.
    const int columns = pageWidth / (width_ + gap), rows = std::max(1, pageHeight / (height_ + gap + titleHeight));
    if (static_cast<int>(cells_.size()) == columns * rows) write();
}

void Sheet::write() {
    const int columns = pageWidth / (width_ + gap), count = static_cast<int>(cells_.size());
    // Rounded up: five pictures in four columns need two rows.
    const int rows = (count + columns - 1) / columns, down = height_ + gap + titleHeight;
    auto page = makeSurface(std::min(count, columns) * (width_ + gap) + gap, rows * down + gap);
    SDL_FillRect(page.get(), nullptr, 0xFF24302B);
    for (int i = 0; i < count; ++i) {
        auto& [title, picture] = cells_[i];
        SDL_Rect to{gap + i % columns * (width_ + gap), gap + i / columns * down, 0, 0};
        SDL_Rect below{to.x, to.y + height_ - 2, width_, titleHeight};
        SDL_BlitSurface(picture.get(), nullptr, page.get(), &to);
        if (auto text = drawLine(title, false, 15, {})) {
            // A long title is cut at the width of its picture, or it would run into the next one.
            SDL_Rect part{0, 0, width_, text->h};
            SDL_BlitSurface(text.get(), &part, page.get(), &below);
        }
    }
    const auto folder = std::filesystem::path(layoutFolder()).parent_path() / "build/sheets";
    std::filesystem::create_directories(folder);
    // The first page has the bare name, the second one ends in 2.
    IMG_SavePNG(page.get(), (folder / (name_ + (page_ ? std::to_string(page_ + 1) : "") + ".png")).c_str());
    ++page_;
    cells_.clear();
}

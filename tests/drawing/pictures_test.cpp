#include <gtest/gtest.h>

#include <filesystem>

#include "engine/drawing/canvas.h"
#include "engine/drawing/pictures.h"
#include "engine/engine.h"
#include "engine/storage/folders.h"

static std::filesystem::path sheets() {
    auto folder = std::filesystem::path(layoutFolder()).parent_path() / "build/sheets";
    std::filesystem::create_directories(folder);
    return folder;
}

// One picture beside the other, each at the size given, on as many screens as it takes.
static void drawSheet(const std::string& title, const std::vector<std::string>& names, Vec2 size) {
    Client client;
    auto& grid = buildText(client.root, "<Felt name='sheet' stack='grid 6 20' padding='20'/>");
    grid.arrangement.columns = static_cast<int>(1080 / (size.x + 20));
    for (auto& name : names) {
        auto& cell = grid.addChild(name);
        cell.rect.size = {size.x, size.y + 40};
        auto& shown = cell.addChild("picture");
        shown.rect = {{.5f, 1}, {.5f, 1}, {.5f, 1}, {}, size};
        shown.add<Picture>().sprite = name;
        auto& text = cell.addChild("name");
        text.rect = {{0, 0}, {1, 0}, {.5f, 0}, {}, {0, 36}};
        auto& label = text.add<Label>();
        label.text = name;
        label.size = 22;
    }
    Canvas canvas(1080, 1920);
    canvas.draw(client.root);
    canvas.save(sheets() / (title + ".png"));
}

TEST(Pictures, AllAreDrawn) {
    std::vector<std::string> cards;
    for (std::string suit : {"Club", "Diamond", "Heart", "Spade"})
        for (const char* rank :
             {"Ace", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine", "Ten", "Jack", "Queen", "King"})
            cards.push_back(suit + "_" + rank);
    cards.push_back("CardBack");
    drawSheet("cards", cards, {138, 194});
    drawSheet("pictures", pictureNames(), {150, 150});
}

/*
 * Draws the cards and the listed pictures onto two sheets and fails if one is missing or fully
 * transparent.
 */
#include <gtest/gtest.h>

#include "engine/drawing/pictures.h"
#include "tests/support/Sheet.h"

// Only the alpha in the top byte counts, so a picture in plain black is not empty.
static bool isEmpty(const SDL_Surface& s) {
    for (int y = 0; y < s.h; ++y)
        for (int x = 0; x < s.w; ++x)
            if (row(s, y)[x] >> 24) return false;
    return true;
}

static void drawAll(Sheet& sheet, const std::vector<std::string>& names, int width, int height) {
    for (auto& name : names) {
        const auto drawn = drawPicture(name, width, height, .65f);
        // A failed ASSERT leaves this function only: the remaining names are skipped, but the
        // calling test goes on.
        ASSERT_TRUE(drawn && !isEmpty(*drawn)) << name;
        sheet.add(name, *drawn);
    }
}

TEST(Drawings, AllHaveSomething) {
    // Two backs and four suits of thirteen ranks make 54 pictures.
    std::vector<std::string> cards{"CardBack", "CardBack_Mandalay"};
    for (std::string suit : {"Club", "Diamond", "Heart", "Spade"})
        for (const char* rank :
             {"Ace", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine", "Ten", "Jack", "Queen", "King"})
            cards.push_back(suit + "_" + rank);
    Sheet cardSheet("cards", 90, 126), sheet("pictures", 120, 120);
    drawAll(cardSheet, cards, 90, 126);
    drawAll(sheet, pictureNames(), 120, 120);
    EXPECT_FALSE(drawPicture("no such picture", 10, 10, 1));
}

/*
 * Plays a three-handed game and compares the pixels that each client draws for its opponents'
 * first cards. The helper runs inside one client, renders its whole scene and cuts out one strip
 * for each opponent. The test asks for these strips between answers, when they must be equal, and
 * once more after the last answer, when they must differ.
 */
#include <gtest/gtest.h>

#include "client/cards/AvaterCard.h"
#include "client/table/Avater.h"
#include "client/table/AvaterManager.h"
#include "client/variants/Box_TamrelRaise.h"
#include "engine/drawing/canvas.h"
#include "engine/interface/placement.h"
#include "tests/variants/CardTable.h"

namespace {

// What this client draws of the first cards of the others, up to the card that lies on them.
std::vector<std::string> firstCardsOfOthers() {
    constexpr int width = 702, height = 1248;
    constexpr float scale = width / referenceScreen.x;
    Canvas canvas(width, height);
    canvas.draw(client().root);
    std::vector<std::string> seen;
    for (auto& seat : AvaterManager::instance()->avaters) {
        if (!seat || seat == AvaterManager::instance()->myAvater) continue;
        const auto place = placeOf(seat->avaterCard->cards[0]->object());
        // The scene's y axis points up and the canvas's down, so the top left corner is at the
        // box's full height and y is flipped below.
        const auto corner = place.matrix.at({0, place.box.h});
        const int x = int(std::lround(corner.x * scale)), y = int(std::lround((referenceScreen.y - corner.y) * scale));
        auto& pixels = seen.emplace_back();
        // Takes 76 rows of 16 pixels, four bytes each, starting four pixels inside the corner.
        // Rows are found by pitch, as a surface may pad them.
        for (int row = y + 4; row < y + 80; ++row)
            pixels.append(
                static_cast<const char*>(canvas.surface()->pixels) + row * canvas.surface()->pitch + 4 * (x + 4),
                4 * 16);
    }
    return seen;
}

}  // namespace

// The backs of two different cards look alike, whoever looks; their faces do not.
TEST(HiddenCards, LookAlikeToTheOthersUntilTheShowdown) {
    CardTable table(3, 10000);
    for (int answer = 0; answer < 12; ++answer) {
        const int asked = table.nextAsked();
        table.waits(3);
        // The strips are compared after 1, 4, 7 and 10 answers, by each of the three clients.
        for (int i = 0; i < 3 && answer % 3 == 1; ++i) {
            const auto seen = table[i].does(firstCardsOfOthers);
            ASSERT_EQ(seen.size(), 2u);
            // Comparing to a bool keeps raw pixel bytes out of a failure message.
            EXPECT_EQ(seen[0] == seen[1], true) << "seen by " << i << " after " << answer << " answers";
        }
        table[asked].does([] { Box_TamrelRaise::instance()->onAccept(); });
        table.waits(1);
    }
    table.waits(5);
    const auto seen = table[0].does(firstCardsOfOthers);
    EXPECT_FALSE(seen[0] == seen[1]);
}

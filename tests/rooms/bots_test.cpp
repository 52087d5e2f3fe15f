#include <gtest/gtest.h>

#include <deque>

#include "client/rooms/PhotonNetworkManager.h"
#include "tests/support/Phone.h"

// They sign in, look at the list of rooms, and join while a table lacks players; who have left come back.
TEST(Bots, FillTheTablesOfATierByThemselves) {
    Stage stage;
    std::deque<Phone> bots;
    for (int i = 0; i < 8; ++i) {
        Phone::Options bot;
        bot.bot = "Tamrel";
        bots.emplace_back(stage, bot);
        bots.back().waits(1.3);
    }
    const auto atTables = [&] {
        int players = 0;
        for (auto& bot : bots) players += bot.does([] { return rooms().inRoom(); });
        return players;
    };
    const auto fills = [&] {
        for (int second = 0; second < 60 && atTables() < 4; ++second) stage.advance(1);
        return atTables() >= 4;
    };
    ASSERT_TRUE(fills());

    for (auto& bot : bots)
        bot.does([] {
            if (rooms().inRoom()) PhotonNetworkManager::LeaveTable();
        });
    stage.advance(2);
    EXPECT_LT(atTables(), 4);
    EXPECT_TRUE(fills());
}

#include <gtest/gtest.h>

#include <deque>
#include <map>

#include "client/core/GlobalVariables.h"
#include "client/rooms/AIGameController.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "tests/support/Phone.h"

// They sign in, look at the list of rooms, join, and come back after their table was left.
TEST(Bots, FillTheTablesOfATierByThemselves) {
    Stage stage;
    std::deque<Phone> bots;
    for (int i = 0; i < 8; ++i) {
        Phone::Options bot;
        bot.bot = "Tamrel";
        bots.emplace_back(stage, bot);
        bots.back().waits(1.3);
    }
    stage.advance(60);
    std::map<std::string, int> tables;
    for (auto& bot : bots) ++tables[bot.does([] { return rooms().name(); })];
    EXPECT_FALSE(tables.contains("")) << tables[""] << " are at no table";
    EXPECT_LE(tables.size(), 3u);

    bots[0].does([] { PhotonNetworkManager::LeaveTable(); });
    bots[0].waitsUntil([] { return !rooms().inRoom(); }, 5);
    bots[0].waitsUntil([] { return rooms().inRoom(); }, 60);
}

#include <gtest/gtest.h>

#include <deque>
#include <filesystem>
#include <fstream>
#include <map>

#include "client/core/GlobalVariables.h"
#include "client/rooms/AIGameController.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "engine/storage/json.h"
#include "online/backend/Accounts.h"
#include "tests/support/Phone.h"

static void prepare(Stage& stage, const std::string& folder, const std::string& name) {
    std::filesystem::create_directories(folder + "/files");
    std::ofstream(folder + "/files/config.json")
        << Json{{"players_to_check_in", 5}, {"players_to_check_out", 5}, {"username", name},
                {"password", "secret"},     {"game_type", "tamrel"},     {"environment_type", "Yangon"}};
    Accounts(stage.services.backEnd).ofName(name, "secret", {.name = name, .credits = 2'000'000});
}

// They sign in, look at the list of rooms, join, and come back after their table was left.
TEST(Bots, FillTheTablesOfATierByThemselves) {
    Stage stage;
    std::deque<Phone> bots;
    for (int i = 0; i < 8; ++i) {
        const auto folder = stage.newFolder();
        prepare(stage, folder, "bot" + std::to_string(i));
        bots.emplace_back(stage, Phone::Options{.folder = folder, .bot = true});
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

/*
 * Simulated phones run against one simulated clock, so waiting costs no real time and each step is
 * seen in order. Bots first pick tables by themselves and are judged just by how many are in a
 * room. Then an Usher commands three of them: twice a second the test hands it the tables and the
 * state of each bot, and carries out its orders on the phones. The person's own phone tells
 * whether company has come.
 */
#include <gtest/gtest.h>

#include <deque>

#include "client/Bots.h"
#include "client/Usher.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/RoomInfoManager.h"
#include "tests/support/Table.h"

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
        // Four of the eight bots are enough, and the loop ends as soon as they sit; sixty steps of
        // one second are the limit.
        for (int second = 0; second < 60 && atTables() < 4; ++second) stage.advance(1);
        return atTables() >= 4;
    };
    ASSERT_TRUE(fills());

    for (auto& bot : bots)
        bot.does([] {
            if (rooms().inRoom()) PhotonNetworkManager::LeaveTable();
        });
    stage.advance(2);
    // Without this check the second call of fills could succeed at once with bots that had never
    // left.
    EXPECT_LT(atTables(), 4);
    EXPECT_TRUE(fills());
}

// Whatever he plays, for what and where; they go when he does.
TEST(Bots, ComeToWhoeverSitsAlone) {
    Table table(1);
    std::deque<Phone> bots;
    for (int i = 0; i < 3; ++i) bots.emplace_back(table.stage, Phone::Options{.bot = "any"});
    Usher usher;
    // The test comes before the orders, so a condition that already holds returns without moving a
    // bot. The last call after the loop sees what the final half second brought.
    const auto waits = [&](const std::function<bool()>& test, double atMost) {
        for (const double end = table.stage.now() + atMost; table.stage.now() < end; table.waits(0.5)) {
            if (test()) return true;
            std::vector<Usher::Bot> states;
            for (auto& bot : bots)
                states.push_back(bot.does([] { return Usher::Bot{rooms().me()->userId, waitsInHub()}; }));
            const auto tables = table.stage.services.rooms.tables();
            // The position found in states is used as an index into bots, so both must keep the
            // same order. An order without a table means that the bot leaves.
            for (auto& [account, to] : usher.orders(tables, states, table.stage.now()))
                bots[std::ranges::find(states, account, &Usher::Bot::account) - states.begin()].does(
                    [to = to] { to ? joinTable(to->name, to->properties) : leaveTable(); });
        }
        return test();
    };
    const auto allFree = [&] { return std::ranges::all_of(bots, [](auto& bot) { return bot.does(waitsInHub); }); };
    const auto company = [&] {
        return table[0].does([] {
            return std::ranges::count_if(rooms().players(), [](auto& p) {
                return PhotonUtility::GetPlayerProperties<bool>(p, PhotonEnums::Player::JoinedGame);
            });
        });
    };
    ASSERT_TRUE(waits(allFree, 20));
    for (auto game : {GameType::Tamrel, GameType::Tamrel_AllIns, GameType::TexasPoker, GameType::ShanKoeMee,
                      GameType::Blackjack, GameType::BuuGyi, GameType::KoeMee, GameType::DiceTraditional}) {
        table[0].does([=] { Table::join(game); });
        EXPECT_TRUE(waits([&] { return company() > 1; }, 10)) << nameOf(game);
        // Himself and all three bots; the ten seconds before were for the first of them.
        EXPECT_TRUE(waits([&] { return company() == 4; }, 15)) << nameOf(game);
        table[0].does([] { PhotonNetworkManager::LeaveTable(); });
        EXPECT_TRUE(waits(allFree, 90)) << nameOf(game);
    }

    table[0].does([] {  // a changed program, which gives nobody a seat
        RoomInfoManager::instance()->JoinRandomRoom(EnvironmentType::Yangon, false, 300);
        rooms().create("A table", GlobalVariables::roomOptions);
    });
    const auto anyGone = [&] { return !allFree(); };
    EXPECT_TRUE(waits(anyGone, 10));
    EXPECT_TRUE(waits(allFree, 40));
    // The usher is the same as before, so what it learned from the first vain visit must hold for
    // thirty seconds.
    EXPECT_FALSE(waits(anyGone, 30)) << "they know it now";
}

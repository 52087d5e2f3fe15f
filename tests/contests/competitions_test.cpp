/*
 * Drives tournaments, clan wars and boss fights through one signed-in phone, from bare requests up
 * to the boxes and menus that show them. Client code runs inside phone.does, and phone.waits then
 * lets time pass so that answers come in before the checks. The first test calls the request
 * functions directly, the second fills tiles and boxes by hand, and the last two walk between the
 * boss fight's screens by tapping. Where a menu has to lead back, GlobalVariables::lastMenu is set
 * before it is opened.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/contests/Box_BossFight.h"
#include "client/contests/Box_BossFightDetails.h"
#include "client/contests/Box_TournamentInfo.h"
#include "client/contests/LeaderboardMenu.h"
#include "client/contests/TournamentItem.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/SpawnManager.h"
#include "online/backend/Accounts.h"
#include "tests/support/Phone.h"

using namespace std::chrono_literals;

class Competitions : public testing::Test {
protected:
    Competitions() {
        phone.signsIn();
    }
    Phone phone;
};

TEST_F(Competitions, EveryRequestIsAnswered) {
    // At a table with money on it: what is scored is played for.
    auto& backEnd = phone.stage().services.backEnd;
    const auto [user, player] =
        phone.does([] { return std::pair(GlobalVariables::User().my_id, GlobalVariables::Player().my_id); });
    backEnd.companyChanged({1, "Yangon_1", user, {user}});
    Accounts(backEnd).layOnTable(player, "credits", 500);
    std::vector<WebRequest> replies;
    phone.does([&] {
        // One callback serves all the calls. It copies each reply into a vector declared outside
        // the lambda, because answers can still come in after does has returned.
        const RequestCallback done = [&](const WebRequest& reply) { replies.push_back(reply); };
        const std::string by = "score", down = "desc", t = "grand-tournament", c = "first-clan-war", me = "me";
        OV_Tournament::GetTournaments({by, down, 0, 5, "name"}, done).letGo();
        OV_Tournament::GetTournamentInfo(t, done).letGo();
        OV_Tournament::Participate(t, done).letGo();
        // The order matters: taking part comes before scoring, scoring before the ranking is read,
        // and leaving last, so the 25 points are there when GetPlayerRanking asks.
        OV_Tournament::AddScoresForPlayer(me, t, "tamrel", 25, true, done).letGo();
        OV_Tournament::GetLeaderboardScores(t, {by, down, 0, 5, "player,score"}, done).letGo();
        OV_Tournament::GetPlayerRanking(t, done).letGo();
        OV_Tournament::LeaveTournament(t, done).letGo();
        OV_ClanWar::GetClanWars({by, down, 0, 5, "name"}, done).letGo();
        OV_ClanWar::GetClanWarInfo(c, done).letGo();
        OV_ClanWar::Participate(c, done).letGo();
        OV_ClanWar::AddScores(c, "tamrel", 25, false, done).letGo();
        OV_ClanWar::AddScoresForOtherPlayer(me, c, "tamrel", 25, false, done).letGo();
        OV_ClanWar::GetLeaderboardScores(c, {by, down, 0, 5, "clan,score"}, done).letGo();
        OV_ClanWar::GetClanRanking(c, done).letGo();
        OV_ClanWar::LeaveClanWar(c, done).letGo();
        OV_BossFight::GetBossFights({by, down, 0, 5, "name"}, done).letGo();
        OV_BossFight::GetBossFightInfo("river-dragon", done).letGo();
        OV_BossFight::Participate("river-dragon", done).letGo();
        OV_BossFight::AddScores("river-dragon", "tamrel", 25, false, done).letGo();
        OV_BossFight::AddScoresForOtherPlayer(me, "river-dragon", "tamrel", 25, false, done).letGo();
        OV_BossFight::GetLeaderboardScores("river-dragon", {by, down, 0, 5, "clan,score"}, done).letGo();
        OV_BossFight::GetBossFightRanking("river-dragon", done).letGo();
        OV_BossFight::LeaveBossFight("river-dragon", done).letGo();
    });
    phone.waits(1);
    // Seven calls for tournaments, eight for clan wars and eight for boss fights make 23. ASSERT
    // ends the test on a shortfall, so replies[5] below exists.
    ASSERT_EQ(replies.size(), 23u);
    for (auto& reply : replies) EXPECT_EQ(reply.responseCode, 200) << reply.url << " " << reply.text;
    // Index 5 is GetPlayerRanking, the sixth call, which holds as long as replies come in the
    // order of the calls. Nobody else has scored, so 25 points give rank 1 of 1.
    EXPECT_EQ(parseJson(replies[5].text), Json::parse(R"({"score": 25, "rank": 1, "total": 1})"));
}

// Time left, started, price; what the tile and the box say of it.
TEST_F(Competitions, TilesTellTimeAndPrice) {
    struct Case {
        // Time from now to end_date; a negative value is a contest whose end has passed.
        std::chrono::minutes left;
        bool started, completed;
        int coins;
        std::string tile, price, box;
    };
    // With a day or more left the tile drops the hours that the box adds: 30 hours read "1 days"
    // on one and "1 days 6 hours" on the other. A contest that has not started still announces its
    // end at 20 minutes, but reads "Not started yet" at 48 hours.
    const Case cases[] = {
        {30h + 1min, true, false, 0, "Ends in : 1 days", "Free entry", "1 days 6 hours"},
        {90min, true, false, 500, "Ends in : 1 hours 30 min", "500", "1 hours 30 min"},
        {20min, false, false, 0, "Ends in : 20 minutes", "Free entry", "20 minutes"},
        {-72h, false, true, 0, "This contest is over", "Free entry", "This contest is over"},
        {48h, false, false, 500, "Not started yet", "500", "Not started yet"},
    };
    for (auto& c : cases)
        phone.does([&] {
            OV_Tournament tournament;
            // The ten seconds cover the time that goes by before the text is made; without them 90
            // minutes could already read as 1 hours 29 min.
            tournament.end_date = client().utc() + c.left + 10s;
            tournament.started = c.started;
            tournament.completed = c.completed;
            tournament.coins = c.coins;
            tournament.coins_required = c.coins;
            auto* tile = SpawnManager::instance()->SpawnTournamentItem(client().root);
            tile->Initialise(tournament, nullptr);
            EXPECT_EQ(tile->txtStatus->Text(), c.tile);
            EXPECT_EQ(tile->txtTicket->Text(), c.price);
            EXPECT_EQ(tile->txtPlayers->Text(), "0/~");
            EXPECT_EQ(tile->objCoin01->active(), c.coins > 0);
            // The box is one shared instance, so its text must be read after this call, which
            // fills it for the present case.
            tile->onInfo();
            auto* box = Box_TournamentInfo::instance();
            EXPECT_EQ(box->txtDate->Text(), c.box);
            tile->DeSpawn();
        });
    phone.waits(1);
    phone.picture("tournament-details");
}

TEST_F(Competitions, TheBossFightCountsDownAndLeadsOn) {
    phone.does([] { Box_BossFight::instance()->Show(); });
    phone.waitsToSee("The river dragon");
    const auto left = [&] { return phone.reads("txtTimeLeft"); };
    const std::string before = left();
    phone.waits(10);
    // Skips the first six characters and takes the rest as seconds. Adding 60 before the remainder
    // covers a passing minute: from 05 to 55 the difference is -50, and (-50 + 60) % 60 is 10.
    const int passed = std::stoi(before.substr(6)) - std::stoi(left().substr(6));
    EXPECT_EQ((passed + 60) % 60, 10);
    phone.picture("boss-fight");
    phone.taps("btnDetails");
    phone.waits(1);
    EXPECT_TRUE(phone.sees("250,000"));
    phone.picture("boss-fight-details");
    phone.taps("btnBack");
    phone.waitsToSee("The river dragon");
    phone.taps("btnFight");
    phone.waits(1);
    phone.taps("btnInviteClanMembers");
    phone.waits(0.5);
    EXPECT_TRUE(phone.sees("This is not available yet."));
    phone.picture("boss-fight-invites");
}

// It asks nobody, and leads back to where the player came from.
TEST_F(Competitions, TheScoresOfLevelsReturnToTheBossFight) {
    phone.does([] {
        // Stands in for having come from the boss fight; btnBack at the end relies on it.
        GlobalVariables::lastMenu = MenuType::BossFightMenu;
        MainMenuManager::instance()->DestroyBox();
        auto* menu = LeaderboardMenu::instance();
        menu->ActivateMenu();
        menu->SetupMenu();
    });
    phone.waits(11);
    EXPECT_TRUE(phone.sees("There are no scores yet."));
    phone.taps("btnFacebook");
    EXPECT_EQ(phone.does([] { return GlobalVariables::lastLeaderboardType; }), LeaderboardType::Friends);
    phone.picture("level-scores");
    phone.taps("btnBack");
    phone.waits(1);
    // The way back ends at the details box, not at Box_BossFight, though the menu type is
    // BossFightMenu.
    EXPECT_TRUE(phone.does([] { return Box_BossFightDetails::instance()->bActive; }));
}

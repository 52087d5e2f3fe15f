/*
 * Tests the player's record, the points and ranks derived from it, and the requests that change
 * money or block people. The first kind feeds hand-written JSON or numbers to client code inside
 * phone.does. The request tests sign a phone in against the back end of its stage, start a request
 * there and then wait for a condition, because the answers arrive later. Client state such as
 * bIsCoins, gameType and bInGame is global to the phone, so a test sets what it relies on before
 * it calls.
 */
#include <gmock/gmock.h>

#include "client/account/OV_GameEvent.h"
#include "client/account/OV_GameRound.h"
#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/rewards/DailyQuestManager.h"
#include "engine/device/device.h"
#include "online/backend/Accounts.h"
#include "tests/support/Phone.h"

TEST(PlayerRecord, ReadsWhateverTheBackEndSends) {
    Phone phone;
    phone.does([] {
        // Fields come here with the wrong kind on purpose: text for numbers, a number for a flag,
        // text for a list.
        const OV_Player player(Json::parse(R"({"_id": {"$oid": "abc"}, "name": "Aye", "nickname": " ", "credits": 12.9,
            "gems": "1500", "keys": -12.9, "tickets": "many", "is_banned": "TRUE", "is_guest": 1,
            "images": "none", "avater_ids": ["a", 2], "custom_data": {"rank_points": 7, "spins": "x"}})"));
        EXPECT_EQ(player.my_id, "abc");
        EXPECT_EQ(player.Name(), " ");
        // Fractions are cut toward zero, so 12.9 gives 12 and, below, -12.9 gives -12. Text that
        // is a number is read as one, other text gives 0.
        EXPECT_EQ(player.credits, 12);
        EXPECT_EQ(player.gems, 1500);
        EXPECT_EQ(player.keys, -12);
        EXPECT_EQ(player.tickets, 0);
        EXPECT_TRUE(player.is_banned);
        // The number 1 does not count as true, although the text "TRUE" does.
        EXPECT_FALSE(player.is_guest);
        EXPECT_EQ(player.IconUrl(), "");
        EXPECT_THAT(player.avater_ids, testing::ElementsAre("a", "2"));
        EXPECT_EQ(PlayerExtensions::RankPoints(player), 7);
        EXPECT_EQ(PlayerExtensions::SpinsLeft(player), 0);

        OV_Player again(Json::parse(player.toJson()));
        EXPECT_EQ(again.my_id, "abc");
        EXPECT_EQ(again.gems, 1500);
        // Only the fields that are named change: the gems stay at 1500 while id and name are
        // replaced.
        again.SetDataMin({{"_id", "def"}, {"name", "Zaw"}});
        EXPECT_EQ(again.gems, 1500);
        EXPECT_EQ(again.Name(), "Zaw");
    });
}

TEST(PlayerUtility, GiftPoints) {
    struct Case {
        bool coins;
        std::int64_t bank, bet, won, lost;
    };
    Phone phone;
    phone.does([] {
        // Declared outside the loops, so that a call which added to the old results, or left them
        // as they were, would fail the next case.
        std::int64_t won = 0, lost = 0;
        // The coin cases lie around the steps: a bank of 7499 still wins 1 point, one of 4999 wins
        // none. In the last case the bet is the largest int64, and the points must stop at the
        // int32 limit in both directions instead of wrapping.
        for (auto& c :
             {Case{true, 300000, 100000, 60, -18}, Case{true, 7499, 25000, 1, -4}, Case{true, 4999, 9999, 0, 0},
              Case{false, 9, 50, 50, -45}, Case{false, 0, INT64_MAX, INT32_MAX, -INT32_MAX}}) {
            GlobalVariables::bIsCoins = c.coins;
            PlayerUtility::CalculateGiftPoints(c.bank, c.bet, won, lost);
            EXPECT_EQ(won, c.won) << c.bet;
            EXPECT_EQ(lost, c.lost) << c.bet;
        }
        // The overload without a bank, so that field is 0 and unused here. With coins a bet of 199
        // moves nothing, and 250 moves one point either way.
        for (auto& c : {Case{true, 0, 1000, 5, -4}, Case{true, 0, 199, 0, 0}, Case{true, 0, 250, 1, -1},
                        Case{false, 0, 10, 50, -40}}) {
            GlobalVariables::bIsCoins = c.coins;
            PlayerUtility::CalculateGiftPoints(c.bet, won, lost);
            EXPECT_EQ(won, c.won) << c.bet;
            EXPECT_EQ(lost, c.lost) << c.bet;
        }
    });
}

TEST(PlayerUtility, RanksBeginAtTheFirstStep) {
    Phone phone;
    phone.does([] {
        std::string newcomer, loser;
        int picture = 0;
        OV_Player player;
        PlayerUtility::GetRankInfo(player, newcomer, picture);
        // Points below zero must give the same rank text as no points at all, and step 0 rather
        // than a negative index.
        player.custom_data["rank_points"] = -9;
        EXPECT_EQ(PlayerUtility::GetRankInfo(player, loser, picture), 0);
        EXPECT_EQ(loser, newcomer);
    });
}

TEST(GameEvent, SplitsTheCards) {
    Phone phone;
    phone.does([] {
        const OV_GameEvent event(Json::parse(R"({"player_info": {"cards": " Heart_Ace , Club_Two "}, "amount": 1.5})"));
        EXPECT_THAT(event.playerCards(), testing::ElementsAre("Heart_Ace", "Club_Two"));
        // Without dealer data the list holds one empty text; it is not an empty list.
        EXPECT_THAT(event.dealerCards(), testing::ElementsAre(""));
        // Unlike the credits above, a fractional amount is not cut to 1 but dropped.
        EXPECT_EQ(event.amount, 0);
    });
}

// Signed in as the phone's guest, with this much money.
static std::string signIn(Phone& phone, const Accounts::State& state) {
    // The device's id goes into advertisingId and also names the account made on the next line, so
    // the guest login finds that account with its given state instead of starting a fresh one. The
    // returned id is the player's; the user's, which rooms go by, is a different one.
    const std::string device = phone.does([] { return GlobalVariables::advertisingId = client().device->uniqueId; });
    const std::string id = Accounts(phone.stage().services.backEnd).ofDevice(device, state);
    phone.does([] { OV_Auth::LoginAsGuest().letGo(); });
    phone.waitsUntil([] { return OV_User::LoggedIn() && GlobalVariables::application; });
    return id;
}

class HearsRefreshes : public Component {
public:
    // The flag is ignored: the test needs to know only how often it was told.
    void onRefresh(bool) { ++count; }
    int count = 0;
};
SCRIPT(HearsRefreshes, Component, onRefresh)

TEST(PlayerRequests, MoneyIsChangedAtTheBackEndAndSeenEverywhere) {
    Phone phone;
    signIn(phone, {.credits = 1000, .gems = 5});
    const auto user = phone.does([] { return GlobalVariables::User().my_id; });
    // The back end must know the room and who is in it before money moves in that room's name.
    phone.stage().services.backEnd.companyChanged({1000, "room", user, {user}});
    phone.does([] {
        auto& ear = client().root.add<HearsRefreshes>();
        OV_Events::onPlayerRefresh += {&ear, &HearsRefreshes::onRefresh};
        GlobalVariables::bIsCoins = true;
        // By the time the callback runs, the player's record already holds the new balance: 1000 -
        // 300 = 700.
        PlayerUtility::AddCredits(-300, {"Tamrel", "room", ""}, [](const WebRequest& reply) {
            EXPECT_EQ(reply.responseCode, 200);
            EXPECT_EQ(GlobalVariables::Player().credits, 700);
        });
        PlayerUtility::AddCredits(0, {"", "", ""}, [](const WebRequest&) { ADD_FAILURE() << "nothing is sent for 0"; });
    });
    phone.waitsUntil([] { return client().root.get<HearsRefreshes>()->count == 2; });
    EXPECT_EQ(phone.does([] { return OV_Player::Player().credits; }), 700);

    // The all-in game plays with a stake of its own.
    phone.stage().services.backEnd.companyChanged({1000, "room", user, {user}, true, false, "", "temporary_credits"});
    phone.does([] {
        GlobalVariables::gameType = GameType::Tamrel_AllIns;
        GlobalVariables::bInGame = true;  // else it comes back by itself
        // From 700 credits 500 become the temporary stake and 200 remain. The bet below takes 200
        // of the stake, and the refund returns the other 300, so the credits end at 200 + 300 =
        // 500.
        OV_Player::ExchangeTemprorayValues({"deposit", "allin_mode", "no_commision"}, "credits", 500).letGo();
    });
    // The bet must not start before the stake has arrived, as it is paid from it.
    phone.waitsUntil([] { return PlayerUtility::GetPlayerCreditsLeft() == 500; });
    phone.does([] { PlayerUtility::AddCredits(-200, {"bet_tamrel", "raise", ""}); });
    phone.waitsUntil([] { return PlayerUtility::GetPlayerCreditsLeft() == 300; });
    phone.does([] { OV_Player::RefundTemprorayValues({"refund_temporary_credits", "Tamrel_AllIns", ""}).letGo(); });
    phone.waitsUntil([] { return GlobalVariables::Player().credits == 500; });
}

TEST(PlayerRequests, AnotherPlayersBalanceNeverBecomesOnesOwn) {
    // One stage for both phones, so that they share a back end and can affect each other's
    // accounts.
    Stage stage;
    Phone master(stage), player(stage);
    const std::string me = signIn(master, {.credits = 1000}), other = signIn(player, {.credits = 2100});
    const auto userOf = [](Phone& phone) { return phone.does([] { return GlobalVariables::User().my_id; }); };
    auto& house = stage.services.backEnd;
    house.companyChanged({1000, "Yangon_1", userOf(master), {userOf(master), userOf(player)}, true, false});
    EXPECT_TRUE(house.laid(1000, userOf(player), 100));  // his stake, as the room hears of it
    house.awarded(1000, userOf(player), 100);
    bool answered = false;
    master.does([&] {
        GlobalVariables::bIsCoins = true;
        // The master pays on another's behalf. The reply concerns the other player, and must not
        // be taken for the master's own record, which is checked after the wait.
        PlayerUtility::AddCreditsForPlayer(other, 90, {"Yangon_1", "won_round", ""}, [&](const WebRequest& reply) {
            EXPECT_EQ(reply.responseCode, 200);
            answered = true;
        });
    });
    // The callback writes to a local of this test, so the test has to wait for it before it ends.
    master.waitsUntil([&] { return answered; });
    EXPECT_EQ(master.player().my_id, me);
    EXPECT_EQ(master.player().credits, 1000);
    player.does([] { OV_Player::GetPlayerInfo().letGo(); });
    // 2100 less the stake of 100, plus the 90 paid out, makes 2090.
    player.waitsUntil([] { return GlobalVariables::Player().credits == 2090; });
}

TEST(AccountRequests, ABlockedUserIsKnownBeforeTheCallbackRuns) {
    Phone phone;
    signIn(phone, {});
    Accounts accounts(phone.stage().services.backEnd);
    const std::string other = accounts.ofName("other", "secret word", {.name = "Other"});
    bool answered = false;
    phone.does([&] {
        OV_User::BlockUser(other, [&](const WebRequest& reply) {
            EXPECT_EQ(reply.responseCode, 200);
            // Checked inside the callback, because callers may redraw from this list as soon as
            // they are answered.
            EXPECT_EQ(GlobalVariables::User().blocks_list.size(), 1u);
            EXPECT_TRUE(OV_User::IsBlocked(GlobalVariables::User().blocks_list.front()));
            answered = true;
        }).letGo();
    });
    phone.waitsUntil([&] { return answered; });
}

TEST(DailyQuests, CountWhatTheListKnows) {
    Phone phone;
    phone.does([] {
        // No quest list has been loaded yet, so this one must be ignored without failing; the
        // count of 3 below shows that it was not kept.
        DailyQuestManager::AddCompletionToDailyQuest(DailyQuestType::tamrel_play);
        GlobalVariables::dataArrayDailyQuests = Json::parse(
            R"([{"_id": "one", "type": "tamrel_play"}, {"_id": "two", "type": "tamrel_play"}, {"_id": "three"}])");
        for (int i = 0; i < 3; ++i) DailyQuestManager::AddCompletionToDailyQuest(DailyQuestType::tamrel_play);
        // Two quests share the type, and only the later one in the list counts. The third has no
        // type and must do no harm.
        EXPECT_EQ(DailyQuestManager::GetNumTimesCompleted("one"), 0);
        EXPECT_EQ(DailyQuestManager::GetNumTimesCompleted("two"), 3);
        DailyQuestManager::MarkDailyQuestAsClaimed("two");
        EXPECT_TRUE(DailyQuestManager::HasClaimed("two"));
        DailyQuestManager::ResetDailyQuests();
        EXPECT_FALSE(DailyQuestManager::HasClaimed("two"));
        // Stored text that is no JSON table is replaced by a new table, in which the quest, given
        // by its id this time, starts at 1.
        OV_Profile::DailyQuestCompletions = "no table";
        DailyQuestManager::AddCompletionToDailyQuest("one");
        EXPECT_EQ(OV_Profile::DailyQuestCompletions(), R"({"one":1})");
    });
}

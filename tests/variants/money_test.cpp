// Whatever becomes of a payment or of a table, every coin is somebody's.
#include <gtest/gtest.h>

#include <set>

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/variants/Round.h"
#include "online/backend/Accounts.h"
#include "tests/variants/CardTable.h"

// gtest appends the returned text to the name of each instance and wants those names to differ, so
// a game may stand only once in a list that uses this generator.
static auto nameOfGame = [](auto& info) { return nameOf(info.param); };

// ---- answers that get lost

class LostAnswers : public testing::TestWithParam<GameType> {};

// Each payment is made, and the first answer to it never arrives.
TEST_P(LostAnswers, CostNobodyACoin) {
    CardTable table(3, 20000, GetParam());
    std::set<std::string> asked;
    // Given an empty optional, a request goes its usual way; given an Answer, the phone receives
    // that instead. For a payment the hook calls the backend itself, so the coins are booked, and
    // then hands back status 0 with no text.
    table.table.stage.services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        const bool bPayment = request.url.ends_with("/value") && request.url.find("custom_data") == std::string::npos;
        // insert().second is true only for a body not seen before. A repeat of the same payment
        // therefore passes to the backend a second time, and the sum stays at 60000 only if it is
        // booked once.
        if (!bPayment || !asked.insert(request.body).second) return {};
        table.backEnd().answer(request);
        return BackEnd::Answer{0, ""};
    };
    for (int round = 1; round <= 2; ++round) {
        table.plays([&] { return table.rounds == round; }, 300);
        // Leaves time for the payments whose first answer was swallowed to be repeated before the
        // coins are counted.
        table.waits(7);
        EXPECT_EQ(table.coinsOfAll(), 60000) << "after round " << round;
    }
    // Guards the test itself: if the URL check matched nothing, no answer would be lost and the
    // sums would hold anyway.
    EXPECT_GE(asked.size(), 4U);
}

INSTANTIATE_TEST_SUITE_P(Each, LostAnswers,
                         testing::Values(GameType::Tamrel, GameType::BuuGyi, GameType::ShanKoeMee, GameType::Blackjack,
                                         GameType::DiceTraditional),
                         nameOfGame);

// ---- all who play are lost

class LostPots : public testing::TestWithParam<GameType> {};

// Somebody has come in the middle of the round, and waits there.
TEST_P(LostPots, GoBackAtOnce) {
    CardTable table(3, 10000, GetParam());
    // He goes before the antes are paid, so the pot to wait for is 200, two antes of 100, and not
    // 300.
    table.leaves(2, [](Phone& phone) { phone.dies(); });
    table.waitsUntil([&] { return table.pot == 200; }, 60);
    table.returns(2);
    for (int i : {0, 1}) table.leaves(i, [](Phone& phone) { phone.losesConnection(); });
    table.waits(25);
    // Each had paid 100, so 10000 means the ante came back whole, without the tenth that a
    // winner's pot loses.
    for (int i : {0, 1}) EXPECT_EQ(table.coins(i), 10000);
}
INSTANTIATE_TEST_SUITE_P(Each, LostPots, testing::Values(GameType::BuuGyi, GameType::DiceTraditional), nameOfGame);

// ---- a moderator closes the table

static bool hasPot() { return RoomKey::BankMoney() > 0; }
// Bets against a dealer are kept with each player and not in BankMoney, so hasPot would not notice
// them.
static bool hasBets() {
    return std::ranges::any_of(rooms().players(), [](auto& player) { return PlayerKey::CurBetMoney(player) > 0; });
}
static bool isOver() { return PhotonNetworkManager::instance()->bRoundEndBehaviourStarting; }
// True in the gap in which the room already counts the game as started but no round runs yet.
static bool beginsAnew() { return RoomKey::GameStarted() && !Round::runs(); }

// One moment at which to close the table: after roundsBefore finished rounds, comes is polled on
// the first phone, and once it is true, later more seconds pass. A plain function pointer suffices
// because the conditions capture nothing and read the state of the phone they run on.
struct Closing {
    GameType game;
    const char* when;
    bool (*comes)();
    double later;
    int roundsBefore = 0;
};

class ClosedTables : public testing::TestWithParam<Closing> {};

TEST_P(ClosedTables, GiveBackWhatNobodyHasWon) {
    const auto& closing = GetParam();
    CardTable table(3, 20000, closing.game);
    // The account has to exist under the device's name before that phone signs in, or the sign-in
    // would not find the admin role.
    Accounts(table.backEnd()).ofDevice(OV_Config::KnownAs("moderator"), {.name = "Moderator", .role = "admin"});
    Phone moderator(table.table.stage, {.device = "moderator"});
    moderator.signsIn();
    moderator.does([] { MenuPhotonNetworkManager::instance()->Connect(); });
    // Connecting and joining both take time. Each step waits for the state the next one needs:
    // first the lobby, then the room.
    moderator.waitsUntil([] { return rooms().state() == RoomClient::State::InLobby; });
    moderator.does([&] { Table::join(closing.game); });
    moderator.waitsUntil([] { return rooms().inRoom(); });

    // Comparing the rounds first keeps a condition that already holds in the first round from
    // ending the wait when roundsBefore is 1.
    table.plays([&] { return table.rounds == closing.roundsBefore && table[0].does(closing.comes); }, 300);
    table.waits(closing.later);
    moderator.does([] { PhotonNetworkManager::instance()->CloseRoomAndKickPlayers(); });
    table.waits(8);
    for (int i = 0; i < 3; ++i) EXPECT_FALSE(table[i].does([] { return rooms().inRoom(); }));
    // The three players brought 60000. The other 50000 are beyond theirs, and the moderator's is
    // the one further account made here.
    EXPECT_EQ(table.coinsOfAll(), 110000);
}

INSTANTIATE_TEST_SUITE_P(Each, ClosedTables,
                         testing::Values(Closing{GameType::Tamrel, "TheAnte", hasPot, 1},
                                         Closing{GameType::Tamrel, "TheShowdown", isOver, 2, 1},
                                         Closing{GameType::Tamrel, "TheNextCountdown", beginsAnew, 0.4, 1},
                                         Closing{GameType::BuuGyi, "TheRound", hasPot, 3},
                                         Closing{GameType::ShanKoeMee, "TheBets", hasBets, 2},
                                         Closing{GameType::Blackjack, "TheCards", Round::runs, 1},
                                         Closing{GameType::DiceTraditional, "TheThrow", hasPot, 2}),
                         [](auto& info) { return nameOf(info.param.game) + info.param.when; });

// ---- a fellow player whose program says what it likes

TEST(ChangedProgram, StopsNoRoundAndMovesNoMoney) {
    CardTable table(3, 20000);
    const int asked = table.nextAsked();
    // Takes the third player, or the second if the third is master, so these calls never come from
    // the master.
    const int cheat = table.master() == 2 ? 1 : 2;
    const auto cards = [&] { return table[asked].does([] { return PlayerKey::Cards(rooms().me()); }); };
    const auto held = cards();
    table[cheat].does([] {
        auto& view = *PhotonNetworkManager::instance()->view;
        const auto call = [&](std::string_view method, Values arguments) {
            rooms().call(view, Targets::others, method, std::move(arguments));
        };
        // Picks somebody other than the sender: the last player if the sender is first in the
        // list, otherwise the first.
        const auto& other =
            rooms().players().front() == rooms().me() ? rooms().players().back() : rooms().players().front();
        // The calls go to Targets::others, so the sender's own game does not run them; what counts
        // is how the two remaining phones take them.
        call("GameRoundFinishedRPC", {});
        call("GameRoundFinishedEarlyRPC", {rooms().me()->id});
        call("RestartGameRoundRPC", {});
        call("ChangeDealerRPC", {rooms().me()->id, other->id, true});
        call("CardReceivedRPC", {"{\"" + other->userId + "\": \"Club_Two\"}", std::vector<std::int32_t>{0, 1, 2}});
        call("GoToNextDecisionRPC", {std::int64_t(-2), other->id});
        call("RefreshCreditsRPC", {std::int64_t(100000), true});
        call("CloseRoomRPC", {});
        for (auto& player : rooms().players())
            call("RequestToJoinRPC", {std::string("Call 09 123"), std::string(), PlayerKey::PlayerID(player)});
    });
    table.waits(1);
    // The text sent with the join requests must not appear on any screen, the sender's included.
    for (int i = 0; i < 3; ++i) EXPECT_FALSE(table[i].sees("09 123"));
    EXPECT_EQ(table.asked(), asked);
    EXPECT_EQ(cards(), held);
    EXPECT_EQ(table.coinsOfAll(), 60000);
    // Unchanged cards and coins would also be found at a table that had stopped, so the round has
    // to be played to its end as well.
    table.plays([&] { return table.rounds == 1; }, 300);
}

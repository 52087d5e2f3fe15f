/*
 * Plays Tamrel with simulated phones and checks it to the coin, first in rounds with a fixed
 * course, then with lost lines, sleeping apps and people who leave. A test either answers each
 * question itself through nextAsked, or installs whenAsked, which answers while time passes in
 * waits and waitsUntil. Results are read from the accounts, from the payments booked to them and
 * from the list of last games. The disturbed tables and the long run end in the same demand: the
 * game goes on and the sum of all coins stays what it was.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <random>

#include "client/account/OV_GameEvent.h"
#include "client/account/OV_Player.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/ui/UI_Slider.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/Round.h"
#include "tests/variants/CardTable.h"

using Amounts = std::vector<std::int64_t>;

// How his rounds ended, as "Last games" has it.
static Amounts lastGames(CardTable& table, int i) {
    // The reply comes after does() has returned, so the list is shared with the callback and lives
    // as long as either of them needs it.
    auto results = std::make_shared<Amounts>();
    table[i].does([&] {
        const auto reads = [results](const WebRequest& reply) {
            for (auto& record : OV_Resource::LoadJArray(reply.text)) {
                const OV_GameEvent event(record);
                // Turns a record into a signed amount: 650 for a win of 650, -700 for a loss of
                // 700.
                results->push_back(event.won ? event.amount : -event.amount);
            }
        };
        OV_GameEvent::GetGameEvents("", {"created_at", "asc", 0, 20, ""}, Reply(reads)).letGo();
    });
    // The request was only started above; its answer arrives while this time passes.
    table.waits(0.3);
    return *results;
}

// The second one raises to three stakes, the third folds, and from then on two accept.
TEST(Tamrel, OneRoundToTheCoin) {
    CardTable table(3, 10000);
    const int leader = table.nextAsked();
    EXPECT_EQ(table.pot, 300);
    table[leader].taps("btnAccept");
    table.waits(1);

    const int raiser = table.nextAsked();
    ASSERT_NE(raiser, leader);
    // The slider counts in stakes of 100, so 3 makes the raise 300.
    table[raiser].does([] { Box_TamrelRaise::instance()->slider->Value(3); });
    table[raiser].taps("btnRaiseDouble");
    table.waits(1);

    const int folder = table.nextAsked();
    // The indices 0, 1 and 2 add up to 3, so taking away two of them leaves the third: leader 0
    // and raiser 2 give folder 1.
    ASSERT_EQ(folder, 3 - leader - raiser);
    EXPECT_TRUE(table[folder].sees("raised 300"));
    table[folder].taps("btnFold");
    table.waits(1);
    EXPECT_EQ(table.nextAsked(), leader);
    table[leader].taps("btnAccept");
    table.waits(1);
    // 300 in antes, 100 from the leader, 300 from the raiser and 200 with which the leader draws
    // level.
    EXPECT_EQ(table.pot, 900);

    // Three more betting rounds with two players left, each paying 100 a time: 900 plus 600 makes
    // 1500.
    for (int answer = 0; answer < 6; ++answer) {
        table[table.nextAsked()].taps("btnAccept");
        table.waits(1);
    }
    EXPECT_EQ(table.pot, 1500);
    table.waitsUntil([&] { return table.rounds == 1; }, 5);
    table.waits(8);

    // The cards decide who wins, so the checks below hold for either outcome.
    const bool bLeaderWon = table.coins(leader) > table.coins(raiser);
    const int winner = bLeaderWon ? leader : raiser, loser = bLeaderWon ? raiser : leader;
    EXPECT_EQ(table.coins(folder), 9900);
    EXPECT_EQ(table.coins(loser), 9300);
    // The winner put in 700 and receives 1500 less a tenth: 10000 - 700 + 1350.
    EXPECT_EQ(table.coins(winner), 10650);
    EXPECT_EQ(table.payments(folder), (Amounts{-100}));
    // Both come to 700. The leader paid 100 and later 200 where the raiser paid 300 at once, so
    // their lists differ in length.
    const Amounts led{-100, -100, -200, -100, -100, -100}, raised{-100, -300, -100, -100, -100};
    auto paid = table.payments(winner);
    EXPECT_EQ(paid.back(), 1350);
    paid.pop_back();
    EXPECT_EQ(paid, bLeaderWon ? led : raised);
    EXPECT_EQ(table.payments(loser), bLeaderWon ? raised : led);
    EXPECT_EQ(lastGames(table, folder), Amounts{-100});
    EXPECT_EQ(lastGames(table, loser), Amounts{-700});
    EXPECT_EQ(lastGames(table, winner), Amounts{650});
}

// His requests get no answer for six seconds, and by then the round is over.
TEST(Tamrel, ARaiseIsInItsPotWhateverBecomesOfItsRequest) {
    CardTable table(3, 10000);
    const int raiser = table.nextAsked();
    const double silent = table.now() + 6;
    table.table.stage.services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        // Only the payments of bets stay without an answer, and only until the six seconds are
        // over; other requests go through, so the game itself keeps running.
        if (request.body.find("bet_tamrel") == std::string::npos || table.now() > silent) return {};
        return BackEnd::Answer{0, ""};
    };
    table[raiser].does([] {
        Box_TamrelRaise::instance()->slider->Value(20);
        Box_TamrelRaise::instance()->onRaiseDouble();
    });
    // Both others fold within about a second, so the round is decided while the raise of 2000 is
    // still unpaid.
    for (int i = 0; i < 2; ++i) {
        table.waits(0.5);
        table[table.nextAsked()].does([] { Box_TamrelRaise::instance()->onFold(); });
    }
    table.waits(8);
    // He gains exactly the two other antes of 100. Were the raise missing from the pot but charged
    // to him later, he would be 2000 short.
    EXPECT_EQ(table.coins(raiser), 10200);
    EXPECT_EQ(lastGames(table, raiser), Amounts{200});
}

// One has 1600 coins against a raise to 3000. Then the other one, who alone has coins left, is not asked any more.
TEST(Tamrel, WhoCannotPayAllPlaysForWhatHeHas) {
    CardTable table(2, 10000);
    table[1].gets("credits", -8400);
    // The credits were changed at the backend; the phone has to fetch them to know that it holds
    // 1600.
    table[1].does([] { OV_Player::GetPlayerInfo().letGo(); });
    const auto raises = [](Phone& phone) {
        phone.does([] {
            Box_TamrelRaise::instance()->slider->Value(30);
            Box_TamrelRaise::instance()->onRaiseDouble();
        });
    };
    int asked = 0;
    table.whenAsked = [&](int i) {
        ++asked;
        i == 0 ? raises(table[0]) : table[1].does([] { Box_TamrelRaise::instance()->onAccept(); });
    };
    table.waitsUntil([&] { return table.rounds == 1; }, 120);
    table.waits(9);
    // If the second player is asked first, he accepts, the other raises, and he accepts again:
    // three questions. In the other order there are two.
    EXPECT_LE(asked, 3);
    // Player 0 has three entries in any case: the ante, the raise and the part of it that goes
    // back. A fourth is the pot: 3200 less 320 is 2880, which leaves 1280 after his own 1600.
    const int winner = table.payments(0).size() == 4 ? 0 : 1;  // 3200 less a tenth; and 1500 of the raise go back
    EXPECT_EQ(lastGames(table, 0), Amounts{winner == 0 ? 1280 : -1600});
    EXPECT_EQ(lastGames(table, 1), Amounts{winner == 1 ? 1280 : -1600});
    EXPECT_EQ(table.coins(0) - 10000, winner == 0 ? 1280 : -1600);
}

TEST(Tamrel, ACountdownThatItsMasterLeavesLeadsToOneRound) {
    CardTable table(3, 10000);
    // The test is about the master leaving, so it must be certain that player 0 is the master.
    ASSERT_EQ(table.master(), 0);
    table.leaves(0, [](Phone& p) { p.does([] { GlobalVariables::bQuitOnNextRound = true; }); });
    table.nextAsked();
    table.waits(8);
    // A single ante each. If the old countdown and that of the new master both led to a round,
    // there would be two.
    for (int i : {1, 2}) EXPECT_EQ(table.payments(i), Amounts{-100});
}

// His way out takes a moment in which the table still knows him.
TEST(Tamrel, ALateQuestionDoesNotFollowHimToTheHub) {
    CardTable table(2, 10000);
    auto& phone = table[table.nextAsked()];
    phone.does([] { PhotonNetworkManager::LeaveTable(); });
    phone.waits(1.2);
    // Stands for a question that arrives while he is already on his way out; it must not be open
    // two seconds later.
    phone.does([] { Box_TamrelRaise::instance()->Show(rooms().me(), false); });
    phone.waits(2);
    EXPECT_FALSE(phone.does([] { return rooms().inRoom() || Box_TamrelRaise::instance()->IsAsked(); }));
}

// What the table has not heard of is not owed.
// An app that comes back folds for its player out of turn.
TEST(Tamrel, WhoHasWonIsAskedNoMore) {
    CardTable table(2, 10000);
    const int asked = table.nextAsked();
    // With two players, 1 - asked is the one whose turn it is not. His fold leaves the other as
    // winner, whose open question has to go away.
    table[1 - asked].does([] { the<PhotonNetworkManager>().FoldHand(); });
    table[asked].waitsUntil([] { return !Box_TamrelRaise::instance()->IsAsked(); }, 3);
}

TEST(Tamrel, ARaiseOnADeadLineCostsNothing) {
    CardTable table(3, 10000);
    table.whenAsked = [&](int i) { table[i].does([] { Box_TamrelRaise::instance()->onAccept(); }); };
    const int asked = table.nextAsked();
    table.leaves(asked, [](Phone& phone) {
        // The line is cut before the raise is made, so the table cannot have heard of it.
        phone.losesConnection();
        phone.does([] {
            Box_TamrelRaise::instance()->slider->Value(20);
            Box_TamrelRaise::instance()->onRaiseDouble();
        });
    });
    table.waits(15);
    table[asked].losesConnection(false);
    // Time enough after the line is back for a payment that had been kept to be sent; the list
    // must still hold the ante alone.
    table.waits(30);
    EXPECT_EQ(table.payments(asked), Amounts{-100});
}

// All others fold, and he is the master, whose line is lost before the pot has flown to him.
TEST(Tamrel, WhoIsLostWithHisPotIsPaid) {
    CardTable table(3, 10000);
    const int master = table.master();
    table.whenAsked = [&](int i) {
        table[i].does([&] { i == master ? the<Box_TamrelRaise>().onAccept() : the<Box_TamrelRaise>().onFold(); });
    };
    table.waitsUntil([&] { return table.rounds == 1; }, 100);
    // The round is already counted but the pot has not reached him yet, so his own phone can no
    // longer collect it.
    table.leaves(master, [](Phone& p) { p.losesConnection(); });
    table.waits(25);
    // 10000 less the ante of 100 plus 270, the pot of 300 less a tenth.
    EXPECT_EQ(table.coins(master), 10170);
}

// The master's line is lost before it has shared out the pot, and that of the next one before he could.
TEST(Tamrel, TheLastOneIsPaidAlsoByTheThirdMaster) {
    CardTable table(4, 10000);
    // The last player to join is the one who stays in, so the first two masters can be lost
    // without touching the winner.
    const int last = 3;
    table.whenAsked = [&](int i) {
        table[i].does([&] { i == last ? the<Box_TamrelRaise>().onAccept() : the<Box_TamrelRaise>().onFold(); });
    };
    table.waitsUntil([&] { return table.rounds == 1; }, 100);
    for (int master : {0, 1}) {
        table.leaves(master, [](Phone& p) { p.losesConnection(); });
        // Gives the table time to miss this master and pass his part on, so that the next one lost
        // is really the master by then.
        table.waits(7);
    }
    table.waitsUntil([&] { return table.coins(last) > 10000; }, 10);
}

// His line stands still while they are dealt. He saw these cards later, and played with others.
TEST(Tamrel, TheCardsComeAlsoOnASlowLine) {
    CardTable table(3, 10000);
    table.waitsUntil([&] { return table[0].does(Round::runs); }, 60);
    table.waits(0.5);
    // Called on the phone and not through leaves(), because he stays a player of this table: the
    // line comes back two seconds later.
    table[2].losesConnection();
    table.waits(2);
    table[2].losesConnection(false);
    table.waits(2);
    EXPECT_EQ(table[2].does([] { return the<AvaterCardManager>().GetNumCards(); }), 2);
}

// Whoever comes back after some seconds has folded, unless there was nothing left for him to decide.
TEST(Tamrel, WhoIsAllInMayLookAway) {
    CardTable table(3, 10000, GameType::Tamrel_AllIns);
    const int first = table.nextAsked();
    // After this there is nothing left for him to decide, so coming back from five seconds of
    // sleep must not fold his hand.
    table[first].does([] { Box_TamrelRaise::instance()->onAllIns(); });
    table.waits(2);
    table[first].sleeps();
    table.waits(5);
    table[first].wakes();
    table.waits(1);
    EXPECT_FALSE(table[first].does([] { return PlayerKey::Folded(rooms().me()); }));
}

// Somebody makes his window as large as the screen and then smaller again.
TEST(Tamrel, WhoWasNeverAwayKeepsHisHand) {
    CardTable table(2, 10000);
    const int asked = table.nextAsked();
    // Wakes without having slept, so there is no absence for which the game could fold him,
    // although it is his turn.
    table[asked].wakes();
    table.waits(1);
    EXPECT_FALSE(table[asked].does([] { return PlayerKey::Folded(rooms().me()); }));
}

// ---- whatever happens, the round reaches its end, the table goes on, and no coin is lost

namespace {

struct Phase {
    bool running = false, dealing = false;
    int index = 0;
};
// Asks the first phone that is still at the table, since one that has left no longer knows the
// round. With nobody there, the default Phase fits none of the four conditions below.
Phase phase(CardTable& table) {
    for (int i = 0; i < table.people; ++i)
        if (table.here[i])
            return table[i].does([] {
                return Phase{Round::runs(), RoomKey::IsDistributingCards(), RoomKey::CurRoundIndex()};
            });
    return {};
}
bool firstDeal(CardTable& t) { return phase(t).running && phase(t).dealing && phase(t).index == 0; }
bool laterDeal(CardTable& t) { return phase(t).running && phase(t).dealing && phase(t).index == 2; }
bool betting(CardTable& t) { return phase(t).running && !phase(t).dealing; }
// After the last round the index stands at 4 while no round runs, which tells the showdown from
// the pause before a first round.
bool showdown(CardTable& t) { return !phase(t).running && phase(t).index == 4; }

void accepts(Phone& phone) {
    phone.does([] { Box_TamrelRaise::instance()->onAccept(); });
}
void isAway(Phone& phone) {
    phone.sleeps();
    // Five seconds is long enough to count as away; the time passes for the phone while it sleeps.
    phone.waits(5);
    phone.wakes();
}

// Before is whoever answered last, After somebody who is neither asked nor has just answered, and
// MasterNotAsked waits for a moment in which another player has the question.
enum Who { Asked, Before, After, Master, MasterNotAsked };
// What happens, in which phase, how many seconds into it, to whom and how. With stays set, he is
// back when how returns, so the test has to count him as present again.
struct Disturbance {
    const char* what;
    bool (*when)(CardTable&);
    double later;
    Who who;
    std::function<void(Phone&)> how;
    bool stays = false;
};
// Has to stand above the list that follows: objects of one source file are initialised in their
// order, and the list copies this function.
const std::function<void(Phone&)> dies = [](Phone& p) { p.dies(); };
const std::function<void(Phone&)> goesSilent = [](Phone& p) { p.losesConnection(); };
const Disturbance disturbances[] = {
    {"whose turn it is leaves", betting, 0.5, Asked, dies},
    {"whose turn it is goes silent", betting, 0.5, Asked, goesSilent},
    {"whose turn is over leaves", betting, 3, Before, dies},
    {"whose turn comes leaves", betting, 0.5, After, dies},
    {"one is away when it isn't his turn", betting, 0.5, After, isAway, true},
    {"the master leaves before the cards", firstDeal, 0.3, Master, dies},
    {"the master leaves among the first cards", firstDeal, 2, Master, dies},
    {"the master goes silent in a later deal", laterDeal, 0.2, Master, goesSilent},
    {"the master leaves in a later deal", laterDeal, 1, Master, dies},
    {"the master leaves while another is asked", betting, 0.5, MasterNotAsked, dies},
    {"the master goes silent while another is asked", betting, 0.5, MasterNotAsked, goesSilent},
    {"the master goes to the background", betting, 0.5, MasterNotAsked, isAway, true},
    {"the master leaves before the pot is shared out", showdown, 5.5, Master, dies},
    {"the master leaves after it", showdown, 9, Master, dies},
    {"the master goes silent before the next round", showdown, 17, Master, goesSilent},
};

}  // namespace

class TamrelDisturbed : public testing::TestWithParam<Disturbance> {};

TEST_P(TamrelDisturbed, TheTableGoesOn) {
    const auto& d = GetParam();
    CardTable table(4, 10000);
    const auto all = table.coinsOfAll();
    double since = 0;
    bool hold = false;
    int thinking = -1, last = -1;
    // Called again and again while a question is open. A new player in thinking starts the clock,
    // and he accepts one second later; until then the call does nothing.
    table.whenAsked = [&](int i) {
        if (std::exchange(thinking, i) != i) since = table.now();
        if (hold || table.now() < since + 1) return;
        thinking = -1;
        last = i;
        accepts(table[i]);
    };
    table.waitsUntil([&] { return d.when(table); }, 90);
    if (d.who == MasterNotAsked)
        table.waitsUntil([&] { return table.asked() >= 0 && table.asked() != table.master(); }, 30);
    // Holds back the answers so that the question is still open when the disturbance comes. For
    // Before they go on, because somebody must just have had his turn.
    hold = d.who != Before;
    table.waits(d.later);
    const int asked = table.asked(), master = table.master();
    int who = d.who == Asked ? asked : d.who == Before ? last : master;
    // Finds a player who is neither asked nor the last to answer; if several fit, the one with the
    // highest index is taken.
    for (int i = 0; d.who == After && i < table.people; ++i)
        if (i != asked && i != last) who = i;
    hold = false;
    ASSERT_GE(who, 0);
    table.leaves(who, d.how);
    // leaves() counts him as gone, but one who was merely away still plays and must be asked and
    // counted.
    if (d.stays) table.here[who] = true;

    const int rounds = table.rounds;
    // One more finished round and the first deal of the next show that the table goes on, and not
    // just that the disturbed round ended.
    table.waitsUntil([&] { return table.rounds > rounds && firstDeal(table); }, 400);
    table.waits(3);
    EXPECT_EQ(table.coinsOfAll(), all);
}
INSTANTIATE_TEST_SUITE_P(Each, TamrelDisturbed, testing::ValuesIn(disturbances), [](auto& info) {
    std::string name;
    // gtest does not take blanks or apostrophes in a name, so only letters and digits are kept.
    // Two descriptions that differ in nothing else would clash.
    for (char c : std::string(info.param.what))
        if (std::isalnum(c)) name += c;
    return name;
});

// Raises, folds, time-outs, payments that are refused or unanswered, and people who come and go.
TEST(Tamrel, NoCoinIsLostInALongRun) {
    // Seeded by gtest, so that a failing run can be repeated with the same seed.
    std::mt19937 chance(static_cast<unsigned>(testing::UnitTest::GetInstance()->random_seed()));
    const auto oneIn = [&](unsigned n) { return chance() % n == 0; };
    constexpr int people = 4;
    CardTable table(people, 200000);
    const auto all = table.coinsOfAll();
    table.table.stage.services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        // About one bet in 25 fails. A third of those get no answer, the rest are refused with
        // 402, and none of them reaches the backend.
        if (request.body.find("bet_tamrel") == std::string::npos || !oneIn(25)) return {};
        return BackEnd::Answer{oneIn(3) ? 0 : 402, "{}"};
    };

    int thinking = -1;
    double answers = 0;
    table.whenAsked = [&](int i) {
        // One question in twelve is left for 20 seconds, to run into the time-out; the others are
        // answered after 0.5, 1.5 or 2.5 seconds.
        if (std::exchange(thinking, i) != i) answers = table.now() + (oneIn(12) ? 20 : 0.5 + chance() % 3);
        if (table.now() < answers) return;
        thinking = -1;
        const auto steps = static_cast<float>(chance() % 30);
        // Of ten values, 0 folds, 1 to 3 raise by up to 29 steps, and 4 to 9 accept.
        const int what = static_cast<int>(chance() % 10);
        table[i].does([=] {
            auto* box = Box_TamrelRaise::instance();
            if (what == 0) return box->onFold();
            if (what > 3) return box->onAccept();
            box->slider->Value(steps);
            box->onRaiseDouble();
        });
    };

    const int rounds = 4;  // other seeds play other rounds: --gtest_repeat, --gtest_random_seed
    double checked = 0;
    while (table.rounds < rounds && !testing::Test::HasFailure()) {
        table.waits(Stage::slice);
        // Checks once in each round and four seconds after its start, when the payments of the
        // round before have had time to settle.
        if (table.roundBegan == checked || table.now() < table.roundBegan + 4) continue;
        checked = table.roundBegan;
        // The margin is the number of rounds played, one coin for each, since sharing out a pot
        // may round.
        EXPECT_NEAR(static_cast<double>(table.coinsOfAll()), static_cast<double>(all), table.rounds) << table.rounds;
        for (int i = 0; i < people; ++i) EXPECT_GE(table.coins(i), 0);
        const int one = static_cast<int>(chance() % people);
        // Whoever is away comes back; whoever is there leaves one time in three, provided that two
        // others remain.
        if (!table.here[one])
            table.returns(one);
        else if (oneIn(3) && std::ranges::count(table.here, true) > 2)  // who is left alone plays no more rounds
            table.leaves(one, dies);
    }
}

// Who has put everything in is not asked again; what he could not pay is not his to win.
TEST(Tamrel, AllInsAddUp) {
    CardTable table(3, 10000, GameType::Tamrel_AllIns);
    int answers = 0;
    table.whenAsked = [&](int i) {
        // Every third answer, beginning with the second, is an all-in: the 2nd, the 5th and so on.
        const bool bAllIn = ++answers % 3 == 2;
        table[i].does([=] {
            auto* box = Box_TamrelRaise::instance();
            bAllIn ? box->onAllIns() : box->onAccept();
        });
    };
    table.waitsUntil([&] { return table.rounds == 1; }, 200);
    // Players who are all in get no more questions, so a round with an early all-in cannot need
    // more answers than this.
    EXPECT_LE(answers, 6);
    EXPECT_GT(table.pot, 10000);
    table.waits(8);
    EXPECT_NEAR(static_cast<double>(table.coinsOfAll()), 30000, 3);
}

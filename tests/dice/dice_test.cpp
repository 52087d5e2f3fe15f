/*
 * Plays the dice game on simulated phones at one table, and tests the physics and the reading of
 * the dice beneath it. A tap on one phone throws the dice, they come to rest, their angles are
 * read as faces, and the total becomes that player's score in the room; then the turn moves on,
 * and in the end the bank is paid out. Conditions and functions handed to a phone run as that
 * phone, so the same expression can give another answer on another one. Several tests freeze, put
 * to sleep or kill a phone at a chosen moment, to see that the others carry the round on.
 */
#include <gtest/gtest.h>

#include <array>
#include <cmath>
#include <tuple>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/table/Box_DiceBet.h"
#include "client/table/Box_RoundRestart.h"
#include "client/table/DiceManager.h"
#include "client/table/PhotonDiceGameManager.h"
#include "client/variants/Round.h"
#include "tests/support/Table.h"

TEST(Dice, ReadsTheUpperFaceOfEveryStance) {
    const std::pair<Vec3, int> cases[] = {{{0, 0, 0}, 3},   {{180, 40, 0}, 4}, {{-90, 70, 0}, 5}, {{90, 10, 0}, 2},
                                          {{0, 30, 90}, 6}, {{0, 5, -90}, 1},  {{45, 0, 45}, 2}};
    for (auto& [angles, face] : cases) {
        const auto stance = Stance::of(angles);
        EXPECT_EQ(Dice::FaceOf(stance), face) << angles.x << ' ' << angles.y << ' ' << angles.z;
        // The angles need not come back as they were, since one stance can be written with several
        // sets of them. So the axes are compared instead; with right and up in place, the third is
        // fixed too.
        const auto again = Stance::of(stance.angles());
        for (auto [one, other] : {std::pair{stance.right, again.right}, {stance.up, again.up}})
            EXPECT_LT(std::hypot(one.x - other.x, one.y - other.y, one.z - other.z), 0.01f);
    }
    // Each axis points equally far up, 0.577 or one over the square root of three, as in a die
    // balanced on a corner. No face is uppermost then, and 0 says so.
    EXPECT_EQ(Dice::FaceOf({{0, 0.577f, 0}, {0, 0.577f, 0}, {0, 0.577f, 0}}), 0);
}

// All three dice come to rest with a face up, and no face is a favourite.
TEST(Dice, EveryThrowCanBeRead) {
    constexpr int throws = 300;
    Phone phone;
    phone.does([] {
        client().enterScene(client().prepareScene("Dice"));
        build(*client().scene(), "DiceManager");
    });
    // Slot 0 counts the dice without a readable face, so diceFace can serve as the index as it is.
    std::array<int, 7> faces{};
    for (int i = 0; i < throws && !HasFailure(); ++i) {
        phone.does([] {
            std::vector<Vec3> rotations;
            const auto angle = [] { return static_cast<float>(client().randomInt(0, 180)); };
            for (int die = 0; die < 3; ++die) rotations.emplace_back(angle(), angle(), angle());
            DiceManager::instance()->RollDices(rotations);
        });
        phone.waitsUntil([] { return DiceManager::instance()->diceEndedCount > 2; }, 15);
        phone.does([&] {
            for (auto* die : DiceManager::instance()->dices) ++faces[die->diceFace];
        });
    }
    // 300 throws of three dice give 900 faces, 150 of each if they fall evenly. The limits 0.1 and
    // 0.25 admit 91 to 224 of each face, and 0.01 admits at most 8 unreadable dice.
    const auto part = [](int count) { return count / (3. * throws); };
    for (std::size_t face = 1; face <= 6; ++face) {
        RecordProperty("face" + std::to_string(face), faces[face]);
        EXPECT_GT(part(faces[face]), 0.1) << face;
        EXPECT_LT(part(faces[face]), 0.25) << face;
    }
    EXPECT_LT(part(faces[0]), 0.01);
}

// Has to run on a phone, as rooms() is the room that this phone knows. A score of 0 means that no
// throw has been read yet, since three dice make at least 3.
static int scoreOf(int i) { return PlayerKey::Scores(rooms().players()[std::size_t(i)]); }

// Works from the angles of the dice and not from the score, so that a test can hold what a phone
// shows against what the room says.
static int facesUp() {
    int sum = 0;
    for (auto& angles : DiceManager::instance()->GetRotations()) sum += Dice::FaceOf(Stance::of(angles));
    return sum;
}

class DiceTable : public testing::Test {
protected:
    // Seats the phones 0 to players - 1 and notes their coins before the stakes of 100 are taken.
    // It returns once phone 0 sees a round running.
    void sits(int players) {
        tables.sits(0, players - 1);
        for (int i = 0; i < players; ++i) before.push_back(coins(i));
        tables[0].waitsUntil([] { return Round::runs(); }, 40);
    }
    std::int64_t coins(int i) { return tables[i].player().credits; }
    // Tells what phone 0 knows of player i, not what phone i knows.
    int score(int i) {
        return tables[0].does([=] { return scoreOf(i); });
    }
    bool asked(int i) {
        return tables[i].does([] { return Box_DiceBet::instance()->bActive; });
    }

    Table tables{3, GameType::DiceTraditional};
    std::vector<std::int64_t> before;
};

TEST_F(DiceTable, TheHighestTotalWinsTheStakes) {
    sits(2);
    tables[0].waits(2);
    EXPECT_EQ(coins(0), before[0] - 100);
    tables[0].taps("btnRoll");
    tables[0].waits(0.4);
    tables[1].picture("dice-thrown");
    tables[0].waitsUntil([] { return scoreOf(0) > 0; });
    tables.waits(0.3);
    for (int i : {0, 1}) {
        EXPECT_EQ(tables[i].does(facesUp), score(0));
        tables[i].picture("dice-read" + std::to_string(i));
    }
    tables[0].waitsUntil([&] { return asked(1); });
    EXPECT_GE(score(0), 3);
    // The second one lets his time run out.
    tables[0].waitsUntil([] { return scoreOf(1) > 0; });
    const int difference = score(0) - score(1);
    tables[0].waitsUntil([] { return RoomKey::BankMoney() == 0; });
    tables.waits(0.2);
    for (int i : {0, 1}) EXPECT_EQ(tables[i].reads("txtTotalBet"), "-----");
    tables[0].waits(3);
    for (int i : {0, 1}) {
        // With 12 against 9, player 0 is 3 ahead and must have gained, while player 1 is 3 behind
        // and must have lost exactly his stake. A tie passes with whatever gain. The coins have to
        // be read before the next round takes its stakes.
        const int ahead = i == 0 ? difference : -difference;
        const auto gain = coins(i) - before[std::size_t(i)];
        EXPECT_TRUE(ahead > 0 ? gain > 0 : ahead == 0 || gain == -100) << ahead << ' ' << gain;
    }
    tables[0].waitsUntil([] { return Round::runs(); }, 20);
}

TEST_F(DiceTable, TheTurnGoesOnWithoutWhoLeaves) {
    sits(3);
    tables[0].waitsUntil([] { return Box_DiceBet::instance()->bActive; });
    tables[0].does([] { PhotonNetworkManager::LeaveTable(); });
    tables[1].waitsUntil([] { return Box_DiceBet::instance()->bActive; }, 10);
}

// His phone stands still before it is his turn, and never asks him.
TEST_F(DiceTable, TheTurnGoesOnWithoutWhoIsNeverAsked) {
    sits(3);
    tables[0].waitsUntil([] { return Box_DiceBet::instance()->bActive; });
    tables[0].taps("btnRoll");
    tables[1].freezes();
    // Phone 1 would be next but cannot answer, so the turn has to skip it.
    tables[2].waitsUntil([] { return Box_DiceBet::instance()->bActive; }, 15);
    tables[1].freezes(false);
}

TEST_F(DiceTable, WhoCannotPayTheNextRoundIsToldAndGoes) {
    sits(2);
    // Leaves him 50 coins of what he holds, less than the 100 that a round costs.
    tables[1].gets("credits", 50 - coins(1));
    tables[1].does([] { OV_Player::GetPlayerInfo().letGo(); });
    tables[1].waitsUntil([] { return !rooms().inRoom(); }, 60);
}

// The answers of the house get lost for some seconds, and his purse seems empty.
TEST_F(DiceTable, WhoHasWonWithHisLastCoinsPlaysOn) {
    sits(2);
    // The stakes must be in the bank before the purses are emptied, or there would be nothing to
    // win.
    tables.waits(2);
    for (int i : {0, 1}) tables[i].gets("credits", -coins(i));
    auto& services = tables.stage.services;
    // The back-end still carries out each request, but the phone gets status 0 and an empty body.
    // So winnings are booked without the winner's phone hearing of it.
    services.instead = [&](int, const WebRequest& request) {
        services.backEnd.answer(request);
        return std::optional(BackEnd::Answer{0, ""});
    };
    tables[0].waitsUntil([] { return !Round::runs(); }, 60);
    tables.waits(3);
    const auto stays = [&](int i) { return tables[i].does([] { return rooms().inRoom(); }); };
    EXPECT_TRUE(stays(0) || stays(1));
}

// He is the master too, so another one has to read his dice.
TEST_F(DiceTable, TheTurnGoesOnWhenTheThrowerVanishes) {
    sits(3);
    tables[0].waitsUntil([] { return Box_DiceBet::instance()->bActive; });
    tables[0].taps("btnRoll");
    tables.waits(0.5);
    tables[0].dies();
    tables[1].waitsUntil([] { return Box_DiceBet::instance()->bActive; }, 30);
}

// They lie there already, but the master has put its phone aside before it could tell what it reads.
TEST_F(DiceTable, TheNextMasterReadsTheDice) {
    sits(3);
    for (int i : {0, 1}) {
        tables[i].waitsUntil([] { return Box_DiceBet::instance()->bActive; }, 30);
        tables[i].taps("btnRoll");
    }
    tables[1].waitsUntil([] { return RoomKey::IsDistributingCards() && DiceManager::instance()->diceEndedCount > 2; });
    tables[0].sleeps();
    tables[2].waitsUntil([] { return Box_DiceBet::instance()->bActive; }, 10);
    // Shows that the throw was counted, and the turn not merely passed on.
    EXPECT_GE(score(1), 3);
}

// He waits for the next round, and has seen no throw.
TEST_F(DiceTable, WhoComesLateReadsTheDiceWhenHeIsTheMaster) {
    sits(2);
    tables.sits(2, 2);
    for (int i : {0, 1}) {
        tables[i].waitsUntil([] { return Box_DiceBet::instance()->bActive; }, 30);
        tables[i].taps("btnRoll");
    }
    // Phone 1 goes first, so that phone 0 leaves only phone 2 to become master.
    for (int i : {1, 0}) {
        tables.waits(0.2);
        tables[i].sleeps();
    }
    tables[2].waitsUntil([] { return scoreOf(1) > 0; }, 15);
    EXPECT_TRUE(tables.isMaster(2));
}

// Meanwhile the old master begins a round and vanishes: the phone wakes up as master, in the middle of it.
TEST(SleepingPhone, BeginsNoRoundAnew) {
    for (bool inCountdown : {true, false}) {
        SCOPED_TRACE(inCountdown ? "in the countdown" : "at the end of a round");
        Table tables(3, GameType::DiceTraditional);
        tables.sits(0, 2);
        tables[1].waitsUntil(
            [=] {
                return inCountdown ? Box_RoundRestart::instance()->bActive
                                   : PhotonNetworkManager::instance()->bRoundEndBehaviourStarting;
            },
            90);
        tables.waits(2);
        const std::string round = tables[0].does([] { return RoomKey::GameRoomID(); });
        tables[1].freezes();
        tables[0].waitsUntil([&] { return RoomKey::GameRoomID() != round; });
        tables.waits(0.5);  // a line that is silent for eight seconds is given up
        const auto state = [] {
            return std::tuple(RoomKey::GameRoomID(), RoomKey::BankMoney(), GlobalVariables::Player().credits);
        };
        const auto before = tables[2].does(state);
        tables[0].dies();
        tables[1].freezes(false);
        tables.waits(8);
        EXPECT_TRUE(tables.isMaster(1));
        // The round and the coins must be as before, and the bank must hold three stakes of 100. A
        // round begun anew would show another id or charge player 2 twice.
        EXPECT_EQ(tables[2].does(state), std::tuple(std::get<0>(before), 300, std::get<2>(before)));
    }
}

TEST(Layers, SomePassThroughEachOther) {
    const auto falls = [](int layer) {
        Space space(10);
        // The cubes start at heights 1 and 6. After 300 steps of 1/60, five seconds, an upper cube
        // near 1 has sunk to where the lower one began, and one above 2 is held up by it.
        const int lower = space.addCube(1, 1, 14), upper = space.addCube(1, 1, layer);
        space.hold(lower, {0, 1, 0}, {});
        space.hold(upper, {0, 6, 0}, {});
        for (int cube : {lower, upper}) space.toss(cube, {}, {});
        for (int i = 0; i < 300; ++i) space.run(1 / 60.f);
        return space.position(upper).y;
    };
    EXPECT_GT(falls(15), 2);
    // Holds for spaces made afterwards too, so the check that 14 and 15 collide has to come before
    // it.
    Space::keepApart(14, 15);
    EXPECT_NEAR(falls(15), 1, 0.1);
    EXPECT_GT(falls(3), 2);
}

#include <gtest/gtest.h>

#include "client/core/Game.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Stake.h"
#include "client/table/Box_DiceBet.h"
#include "client/table/Box_RoundRestart.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/Round.h"
#include "tests/support/Table.h"
#include "tests/variants/CardTable.h"

namespace {

bool countsDown() { return Box_RoundRestart::instance()->bActive; }

bool isAsked() { return the<Box_TamrelRaise>().IsAsked() || the<Box_DiceBet>().bActive; }
void answers() {
    if (the<Box_TamrelRaise>().IsAsked()) the<Box_TamrelRaise>().onAccept();
    if (the<Box_DiceBet>().bActive) the<Box_DiceBet>().onRoll();
}

struct Case {
    const char* how;
    void (*goes)(Phone&);
    bool comesBack;
};
const Case cases[] = {
    {"goes to the background", [](Phone& p) { p.sleeps(); }, true},
    {"is killed", [](Phone& p) { p.dies(); }, false},
    {"has no line any more", [](Phone& p) { p.losesConnection(); }, false},
};

}  // namespace

// The table waits for a second player, or for its first round.
TEST(Master, TheOthersStartWithoutIt) {
    for (auto& c : cases) {
        SCOPED_TRACE(c.how);
        Table tables(3);
        tables.sits(0, 2);
        ASSERT_TRUE(tables.isMaster(0));
        const int seat = tables.seat(0);
        c.goes(tables[0]);
        tables[1].waitsUntil([] { return rooms().isMaster(); }, 10);
        tables[2].waitsUntil(countsDown, 15);
        if (!c.comesBack) continue;
        tables[0].wakes();
        tables.waits(3);
        EXPECT_EQ(tables.seat(0), seat);
        EXPECT_FALSE(tables.isMaster(0));
        EXPECT_EQ(tables.people(1), 3);
    }
}

TEST(Master, ACountdownLeadsToItsRoundWithoutIt) {
    for (auto& c : cases) {
        SCOPED_TRACE(c.how);
        Table tables(3);
        tables.sits(0, 2);
        tables[2].waitsUntil(countsDown, 15);
        c.goes(tables[0]);
        tables[2].waitsUntil([] { return !RoomKey::GameRoomID().empty(); }, 20);
    }
}

// The hands have been shown and paid: nobody is to see them once more, or to wait until the table counts as idle.
TEST(Master, TheNextRoundComesWithoutWhoHasEndedTheLast) {
    for (auto type : {GameType::KoeMee, GameType::Blackjack}) {
        SCOPED_TRACE(nameOf(type));
        CardTable table(3, 20000, type);
        table[0].does([] { the<PhotonNetworkManager>().ChangeMasterClient(rooms().me()->userId); });  // he deals
        table.waits(1);
        const auto hasPaid = [] {
            return the<PhotonNetworkManager>().bRoundEndBehaviourStarting &&
                   (game().bBanker ? !Round::runs() : Stake::pot() == 0);
        };
        table.plays([&] { return table[table.master()].does(hasPaid); }, 120);
        table.leaves(table.master(), [](Phone& phone) { phone.losesConnection(); });
        table.waitsUntil([&] { return table.master() >= 0; }, 10);
        table[table.master()].waitsUntil(countsDown, 4);
    }
}

// The dealer has gone as the hands were shown, and the master when the next one had paid his bank.
TEST(Master, ANewDealerIsNotLeftWithoutARound) {
    for (int people : {4, 3}) {
        CardTable table(people, 20000, GameType::ShanKoeMee);
        table[0].does([] { rooms().handOver(rooms().players().back()); });  // he deals
        table.waits(1);
        const auto isOver = [] { return the<PhotonNetworkManager>().bRoundEndBehaviourStarting; };
        table.plays([&] { return table[table.master()].does(isOver); }, 120);
        table.leaves(0, [](Phone& phone) { phone.dies(); });
        table.waits(1);
        table.leaves(table.master(), [](Phone& phone) { phone.losesConnection(); });
        table.waitsUntil([&] { return table.master() >= 0; }, 10);
        table.waits(2);
        EXPECT_EQ(table[table.master()].does(countsDown), people > 3);  // or he waits for others
    }
}

// A master whose line is dead passes on no turn, and the next one has to find that out.
TEST(Master, TheTurnOfWhoIsLostBeforeItIsPassedOn) {
    for (auto type : {GameType::Tamrel, GameType::DiceTraditional}) {
        SCOPED_TRACE(nameOf(type));
        CardTable table(4, 20000, type);
        const int master = table.master();
        table[master].does([] { client().incoming.push_back(answers); });
        int asked = -1;
        const auto anotherIsAsked = [&] {
            for (asked = table.people - 1; asked >= 0; --asked)
                if (asked != master && table.here[asked] && table[asked].does(isAsked)) return true;
            return false;
        };
        table.waitsUntil(anotherIsAsked, 60);
        table.leaves(master, [](Phone& phone) { phone.losesConnection(); });
        table.leaves(asked, [](Phone& phone) { phone.dies(); });
        table.waitsUntil(anotherIsAsked, 12);
    }
}

// Whoever was asked last has gone, and somebody else goes when that round is over.
TEST(Master, NobodyIsAskedBeforeTheRound) {
    CardTable table(4, 20000, GameType::DiceTraditional);
    for (int i : {0, 1, 2}) {
        table[i].waitsUntil(isAsked);
        table[i].does(answers);
    }
    table[3].waitsUntil(isAsked);
    table.leaves(3, [](Phone& phone) { phone.dies(); });
    table[0].waitsUntil([] { return the<PhotonNetworkManager>().bRoundEndBehaviourStarting; });
    table.waits(2);
    table.leaves(2, [](Phone& phone) { phone.dies(); });
    table.waits(4);
    EXPECT_FALSE(table[0].does(isAsked));
}

TEST(Master, WhoIsAwayForLongLeavesTheTable) {
    Table tables(3);
    tables.sits(0, 2);
    tables[1].sleeps();
    tables.waits(20.5);
    tables[1].wakes();
    tables.waits(1);
    EXPECT_EQ(tables.people(0), 3);
    tables[1].sleeps();
    tables.waits(21.5);
    tables[1].wakes();
    tables.waits(1);
    EXPECT_EQ(tables.people(0), 2);
}

// The table would fold for him when he has come back, and keep everybody who was ever there.
TEST(Master, WhoHasGoneIsNotAwayAnyMore) {
    const auto pauses = [] { return PhotonUtility::GetRoomTable(RoomKey::Pausetable); };
    Table tables(3);
    tables.sits(0, 2);
    tables[0].sleeps();
    tables[1].waitsUntil([&] { return pauses().size() == 1; });
    tables[0].dies();
    tables[1].waitsUntil([&] { return pauses().empty(); });
}

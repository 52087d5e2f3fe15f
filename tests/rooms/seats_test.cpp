/*
 * Seats are given by a player already at the table, so these tests disturb that exchange: five ask
 * at once, the giver is silent, the asker vanishes, or a seated player is gone. After some
 * simulated time each phone is asked for its room and seat, where a negative seat means none.
 */
#include <gtest/gtest.h>

#include <set>

#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/RoomInfoManager.h"
#include "tests/support/Table.h"

TEST(Seats, FiveWhoComeAtOnceGetFiveSeatsOfOneTable) {
    Table tables(5);
    for (int i = 0; i < 5; ++i) tables.joins(i);
    tables.waits(12);

    std::set<int> seats;
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(tables.room(i), tables.room(0));
        EXPECT_EQ(tables.people(i), 5);
        seats.insert(tables.seat(i));
    }
    // Two players on one seat would leave fewer than five numbers in the set.
    EXPECT_EQ(seats, (std::set{0, 1, 2, 3, 4}));
}

// A changed program opens the table that all newcomers are sent to, and then says nothing.
TEST(Seats, ATableThatGivesNoneIsLeftForAnother) {
    Table tables(3);
    tables[0].does([] {
        RoomInfoManager::instance()->JoinRandomRoom(EnvironmentType::Yangon, false, 300);
        rooms().create("A table", GlobalVariables::roomOptions);
    });
    tables.waits(1);
    for (int i : {1, 2}) tables.joins(i);
    tables.waits(3);
    // Both must first have gone to the silent table, or the rest would prove nothing about leaving
    // it.
    EXPECT_EQ(tables.room(1), "A table");
    tables.waits(22);
    EXPECT_GE(tables.seat(1), 0);
    EXPECT_GE(tables.seat(2), 0);
    EXPECT_EQ(tables.room(1), tables.room(2));
    EXPECT_NE(tables.room(1), "A table");
}

TEST(Seats, WhoVanishesAfterItsGrantHoldsNobodyUp) {
    Table tables(3);
    tables.sits(0, 0);
    tables.joins(1);
    tables[1].waitsUntil([] { return rooms().inRoom(); });
    tables[1].waits(1.1);  // it has asked for its seat
    tables[1].losesConnection();
    tables.joins(2);
    // The one who gives the seats is now busy with a grant, while the line of the first to ask is
    // already dead.
    tables[0].waitsUntil([] { return PhotonNetworkManager::instance()->bAssigningAvater; });
    tables.waits(7);
    EXPECT_GE(tables.seat(2), 0);
}

TEST(Seats, ASeatIsFreeAgainAfterItsPlayerHasClosedTheGame) {
    Table tables(3);
    tables.sits(0, 1);
    const int left = tables.seat(1);
    tables[1].dies();
    tables.waits(5);
    const auto slots = tables[0].does([] { return RoomKey::Slots(); });
    EXPECT_FALSE(slots[left]);
    tables.sits(2, 2);
    // With the others still seated, the newcomer is given the very number that was freed.
    EXPECT_EQ(tables.seat(2), left);
}

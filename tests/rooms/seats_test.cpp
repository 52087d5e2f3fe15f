#include <gtest/gtest.h>

#include <set>

#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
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
    EXPECT_EQ(seats, (std::set{0, 1, 2, 3, 4}));
}

TEST(Seats, WhoVanishesAfterItsGrantHoldsNobodyUp) {
    Table tables(3);
    tables.sits(0, 0);
    tables.joins(1);
    tables[1].waitsUntil([] { return rooms().inRoom(); });
    tables[1].waits(1.1);  // it has asked for its seat
    tables[1].losesConnection();
    tables.joins(2);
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
    EXPECT_EQ(tables.seat(2), left);
}

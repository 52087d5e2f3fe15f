#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "tests/support/Table.h"

static std::vector<bool> slots(Phone& phone) {
    return phone.does([] { return PhotonUtility::GetRoomProperties<std::vector<bool>>(PhotonEnums::Room::Slots); });
}

// From the login screen to one table, as people tap it.
TEST(Road, PeopleSitDownAtOneTableAndSeeEachOther) {
    Table table(3);
    for (std::size_t i : {0, 1}) {
        table.signsIn(i);
        table.sits(i);
    }
    table.waits(3);
    EXPECT_EQ(table.room(0), table.room(1));
    EXPECT_NE(table.seat(0), table.seat(1));
    for (std::size_t i : {0, 1}) {
        EXPECT_TRUE(table[i].sees(table.name(1 - i)));
        EXPECT_TRUE(table[i].sees("50,000"));
    }

    table.signsIn(2);
    table.sits(2);
    table.waits(3);
    EXPECT_EQ(table.room(2), table.room(0));
    EXPECT_TRUE(table[2].sees(table.name(0)) && table[2].sees(table.name(1)));

    const int left = table.seat(1);
    const auto name = table.name(1);
    table[1].dies();
    table.waits(5);
    EXPECT_FALSE(slots(table[0])[static_cast<std::size_t>(left)]);
    EXPECT_FALSE(table[0].sees(name));
}

// Known by the device alone, with what was left of the money.
TEST(Road, AGuestComesBackToTheSameMoney) {
    Table table(1);
    table.signsIn(0);
    table[0].does([] { OV_Player::AddValues("me", "test", "", "", "credits", -1234, {}, true).letGo(); });
    table.waits(1);
    table[0].restarts();
    table[0].waitsForObject("btnTamrel");
    EXPECT_EQ(table.money(0), 48766);
    EXPECT_TRUE(table[0].sees("48,766"));
}

/*
 * Takes phones from the login screen to a table and checks what each knows of the others, then
 * restarts a guest's phone and checks the money. The helpers run inside the given phone's client
 * and hand back its own view of the room, so two phones can be compared.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "tests/support/Phone.h"

namespace {

void sitsDown(Phone& phone) {
    phone.taps("btnTamrel");
    phone.taps("btnItem");
    // There may be no table manager yet, so the pointer is tested before its flag.
    phone.waitsUntil([] {
        auto* table = PhotonNetworkManager::instance();
        return table && table->bAvaterAssigned;
    });
}
std::string roomOf(Phone& phone) {
    return phone.does([] { return rooms().name(); });
}
std::string name(Phone& phone) {
    return phone.does([] { return rooms().me()->nickName; });
}
int seat(Phone& phone) {
    return phone.does([] { return PhotonUtility::ParseInt(rooms().me()->properties, PlayerKey::SlotIndex); });
}
std::vector<bool> slots(Phone& phone) {
    return phone.does([] { return RoomKey::Slots(); });
}

}  // namespace

// From the login screen to one table, as people tap it.
TEST(Road, PeopleSitDownAtOneTableAndSeeEachOther) {
    Stage stage;
    Phone phones[]{Phone(stage), Phone(stage), Phone(stage)};
    for (int i : {0, 1}) {
        phones[i].signsIn();
        sitsDown(phones[i]);
    }
    stage.advance(3);
    EXPECT_EQ(roomOf(phones[0]), roomOf(phones[1]));
    EXPECT_NE(seat(phones[0]), seat(phones[1]));
    for (int i : {0, 1}) {
        EXPECT_TRUE(phones[i].sees(name(phones[1 - i])));
        EXPECT_TRUE(phones[i].sees("50,000"));
    }

    phones[2].signsIn();
    sitsDown(phones[2]);
    stage.advance(3);
    EXPECT_EQ(roomOf(phones[2]), roomOf(phones[0]));
    EXPECT_TRUE(phones[2].sees(name(phones[0])) && phones[2].sees(name(phones[1])));

    // Both are read while the phone still lives, as they come from its own client.
    const int left = seat(phones[1]);
    const auto gone = name(phones[1]);
    phones[1].dies();
    stage.advance(5);
    // The place must be free in the room's slots as the first phone sees them, and not merely
    // empty on the screen.
    EXPECT_FALSE(slots(phones[0])[left]);
    EXPECT_FALSE(phones[0].sees(gone));
}

// Known by the device alone, with what was left of the money.
TEST(Road, AGuestComesBackToTheSameMoney) {
    Phone phone;
    phone.signsIn();
    phone.does([] { OV_Player::AddValues("me", {"test", "", ""}, "credits", -1234).letGo(); });
    phone.waits(1);
    phone.restarts();
    phone.waitsForObject("btnTamrel");
    // 50,000 at the start less 1,234 leaves 48,766, which the hub shortens to 48.77K.
    EXPECT_EQ(phone.player().credits, 48766);
    EXPECT_TRUE(phone.sees("48.77K"));
}

/*
 * Follows players into tables by the ways other than a plain tap on a game: private rooms with a
 * password, the list of rooms, friends, and a line that fails on the way. Most checks read the
 * room's name or the game and stake from each phone's own client and compare them; an empty name
 * stands for being in no room. Company signs the players in and puts them on one stage, so time
 * passes for all of them together.
 */
#include <gtest/gtest.h>

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/ui/Notices.h"
#include "engine/interface/input.h"
#include "online/backend/Accounts.h"
#include "tests/social/Company.h"

namespace {

std::string roomOf(Phone& phone) {
    return phone.does([] { return rooms().name(); });
}
std::string table(Phone& phone) {  // what is played here, and for what
    return phone.does([] {
        return nameOf(GlobalVariables::gameType) + " " + std::to_string(GlobalVariables::MinBetAmount) +
               (GlobalVariables::bIsCoins ? " coins" : " gems");
    });
}
// Drags until the tile takes a tap, at most eight times with half a second for the list to come to
// rest, and then taps it in any case.
void looksFor(Phone& phone, const char* tile) {  // below the games
    for (int i = 0; i < 8 && !phone.couldTap(tile); ++i) {
        phone.drags({540, 700}, {540, 1200}, 0.5);
        phone.waits(0.5);
    }
    phone.taps(tile);
}
// Returns only when the owner sits, so another phone may look for the room right after. The toggle
// makes the stake gems, which table() then shows on every phone that joins.
void opensRoom(Phone& phone, const std::string& password) {
    looksFor(phone, "btnPrivateRooms");
    phone.taps("btnCreate");
    phone.taps("toggleGems");
    phone.taps("inputFieldPassword");
    phone.types(password);
    phone.taps("btnCreateRoom");
    phone.waitsUntil(Company::sitting);
}

}  // namespace

TEST(Rooms, OfOnesOwnOpenToWhoKnowsThePassword) {
    Company people({"Thida", "Aung"});
    opensRoom(people[0], "mango");
    looksFor(people[1], "btnPrivateRooms");
    people[1].taps("btnJoin");
    people[1].taps("inputPassword");
    people[1].types("melon");
    people[1].taps("btnSubmit");
    people[1].taps("btnEnter");  // it is wrong
    people[1].does([] { client().input->focusOn(nullptr); });
    // One Erase for each of the five letters of the wrong word; the field is tapped again before
    // each of them.
    for (int i = 0; i < 5; ++i) {
        people[1].taps("inputPassword");
        people[1].presses(Key::Erase);
    }
    people[1].types("mango");
    people[1].taps("btnSubmit");
    people[1].waitsUntil(Company::sitting);
    EXPECT_EQ(roomOf(people[1]), roomOf(people[0]));
    EXPECT_EQ(table(people[1]), table(people[0]));
    EXPECT_TRUE(table(people[1]).ends_with("gems"));
}

TEST(Rooms, OpenUnderAnotherNameWhenTheirsIsTaken) {
    Company people({"Thida", "Aung"});
    for (int i : {0, 1}) {
        people[i].does(
            [] { the<RoomInfoManager>().CreatePrivateRoom(GameType::Tamrel, "Tamrel_1234", false, 100, "mango"); });
        // The first must sit before the second asks, else the name would not be taken yet.
        people[i].waitsUntil(Company::sitting);
    }
    EXPECT_NE(roomOf(people[1]), roomOf(people[0]));
}

TEST(Rooms, OfTheAllInGameTakeWhoCanPayTheirStake) {
    Company people({"Thida", "Aung"});
    people[0].taps("btnTamrelAllIns");
    // The first comes in through the game's own tile and the second through the list of rooms;
    // both ways must lead to the same temporary_credits.
    people[0].taps("btnItem");
    people[0].waitsUntil(Company::sitting);
    people.waits(1);
    looksFor(people[1], "btnPrivateRooms");
    people[1].taps("btnJoin");
    people[1].waitsUntil(Company::sitting);
    EXPECT_EQ(roomOf(people[1]), roomOf(people[0]));
    EXPECT_EQ(table(people[1]), table(people[0]));
    EXPECT_EQ(people[1].player().temporary_credits, people[0].player().temporary_credits);
}

TEST(Rooms, ChosenWithoutALineOpenWhenItIsBack) {
    Company people({"Aung"});
    auto& aung = people[0];
    // Waits until the client itself knows that the line is lost, and then chooses twice. Only the
    // later choice may count when the line is back.
    const auto choosesWithoutALine = [&] {
        aung.waitsForObject("btnItem");
        aung.losesConnection();
        aung.waitsUntil([] { return !rooms().connected(); });
        aung.taps("btnItem", 2);
        aung.waits(1);
        aung.taps("btnItem");  // rather this one
    };
    const auto hasItBack = [&] {
        aung.losesConnection(false);
        aung.waitsUntil([] { return rooms().connected(); });
        aung.waits(3);
    };
    aung.taps("btnTamrel");
    choosesWithoutALine();
    aung.waits(3);
    aung.taps("btnBack");
    aung.settlesIn();
    looksFor(aung, "btnGames");  // another game
    hasItBack();
    // He went back and on to another game, so the choice made before must be forgotten and no room
    // opened.
    EXPECT_EQ(roomOf(aung), "");

    // The same again in the game he has opened since, but this time he stays, and the table must
    // be the one chosen last.
    choosesWithoutALine();
    hasItBack();
    EXPECT_EQ(table(aung), "TexasPoker 100 coins");
    EXPECT_NE(roomOf(aung), "");
}

// For a few seconds nobody knows yet that the line is lost, and what was sent arrives when it is back.
TEST(Rooms, OpenNoMoreForWhoHasGoneBackMeanwhile) {
    Company people({"Aung"});
    auto& aung = people[0];
    aung.taps("btnTamrel");
    aung.waitsForObject("btnItem");
    // Unlike in the test before, nobody waits for connected() to turn false: the tap falls into
    // the time when the client still believes in its line.
    aung.losesConnection();
    aung.taps("btnItem");
    aung.waits(1);
    aung.taps("btnBack");
    aung.waits(1);
    aung.losesConnection(false);
    aung.waits(3);
    EXPECT_EQ(roomOf(aung), "");
    EXPECT_TRUE(aung.seesObject("btnStore"));

    // The same for a room of his own, left with the key instead of the button.
    aung.settlesIn();
    looksFor(aung, "btnPrivateRooms");
    aung.taps("btnCreate");
    aung.waits(1);
    aung.losesConnection();
    aung.taps("btnCreateRoom");
    aung.waits(1);
    aung.does([] { Notices::Free(); });  // as any other answer does
    aung.presses(Key::Back);
    aung.waits(1);
    aung.losesConnection(false);
    aung.waits(3);
    EXPECT_EQ(roomOf(aung), "");
}

// Else the house would keep him in one that he does not see, and send him away from the next. He tries again after five
// seconds, when a phone leaves a table at which it does not sit.
TEST(Rooms, AreNotMadeOnALineThatIsStillBeingMade) {
    Company people({"Aung"});
    const auto opens = [] {
        the<RoomInfoManager>().CreatePrivateRoom(GameType::Tamrel, "Tamrel_1234", false, 100, "");
    };
    // All in one call, so that no time passes between Connect and the request and the line cannot
    // be ready yet.
    people[0].does([&] {
        auto& line = the<MenuPhotonNetworkManager>();
        line.Disconnect();
        line.Connect();
        opens();
    });
    people[0].waitsToSee("There is no connection to the server.");
    people.waits(5);
    // The very request that was refused before goes through once the line stands.
    people[0].does(opens);
    people.waits(5);
    EXPECT_TRUE(people[0].does(Company::sitting));
}

TEST(Rooms, LeadBackToTheHubWhenTheyHaveGone) {
    Company people({"Thida", "Aung"});
    opensRoom(people[0], "");
    looksFor(people[1], "btnPrivateRooms");
    // The room has to be in his list before its owner is gone, for it is this old entry that he
    // taps afterwards.
    people[1].waitsForObject("btnJoin");
    people[0].dies();
    people.waits(9);
    people[1].taps("btnJoin");
    people[1].taps("btnEnter");  // it has gone
    people[1].waits(2);
    people[1].settlesIn();
    // Drags the other way than looksFor does, back to the games, to show that he can still sit
    // down at a table.
    people[1].drags({540, 600}, {540, 300}, 0.2);
    people[1].drags({540, 1300}, {540, 300}, 0.3);
    people[1].waits(1);
    people.sits(1);
}

TEST(Rooms, OfFriendsAreFoundThroughThem) {
    Company people({"Thida", "Aung"});
    Accounts(people.stage.services.backEnd).befriend(people.players[0], people.players[1]);
    // The friendship was written straight into the back end, so his client has to fetch its user
    // again to learn of it.
    people[1].does([] { OV_User::GetUserInfo().letGo(); });
    people.sits(0);
    people.waits(6);  // the hub asks now and then where they are
    looksFor(people[1], "btnSocialRooms");
    people[1].taps("btnJoin");
    people[1].waitsUntil(Company::sitting);
    EXPECT_EQ(roomOf(people[1]), roomOf(people[0]));
    EXPECT_EQ(table(people[1]), table(people[0]));
}

TEST(Rooms, OfFriendsAreAskedForAgain) {
    Company people({"Thida", "Aung", "Hla"});
    Accounts(people.stage.services.backEnd).befriend(people.players[0], people.players[1]);
    people[1].does([] { OV_User::GetUserInfo().letGo(); });
    people.waits(6);
    looksFor(people[1], "btnSocialRooms");
    // While the friend sits nowhere there is only an invitation to send. The friend sits down
    // after that, and the refresh must turn it into a way to join.
    people[1].waitsForObject("btnInvite");
    people.sits(0);
    people[1].taps("btnRefresh");
    people[1].waitsForObject("btnJoin");
    people[1].picture("friends-tables");
    EXPECT_TRUE(people[1].sees(people.nickname(0)));
    EXPECT_TRUE(people[1].sees("Tamrel"));

    // Who has the phone after him has no friends.
    people[1].does([] { OV_Auth::Authenticate("Hla", "secret word").letGo(); });
    people[1].taps("btnBack");
    people[1].waits(6);
    people[1].settlesIn();
    looksFor(people[1], "btnSocialRooms");
    people[1].waits(1);
    // Thida still sits at the table, so friends left over from Aung's account would show a button
    // to join here.
    EXPECT_FALSE(people[1].seesObject("btnJoin"));
}

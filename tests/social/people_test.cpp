/*
 * Plays what people do with each other from the hub: friendship, blocking, reports, payments,
 * clans and a meeting at a table. The fixture holds one stage, and comes() adds an account and a
 * signed-in phone to it; the static helpers then move a phone through the boxes. Most steps are
 * taken by one person and checked on the other's phone, which may have to load its data again
 * first. Some tests cut the connection or move a client's clock to reach cases that would
 * otherwise take long.
 */
#include <gtest/gtest.h>

#include <deque>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/lobby/Box_CreditsTransfer.h"
#include "client/social/Box_Members.h"
#include "client/text/Localisation.h"
#include "engine/interface/input.h"
#include "engine/interface/placement.h"
#include "online/backend/Accounts.h"
#include "tests/backend/Caller.h"
#include "tests/support/Table.h"

// What people do with each other, from the hub on.
class People : public testing::Test {
protected:
    People() { Accounts(stage.services.backEnd).moveIn(); }
    // The tests find the first to come as "Player 1" and the second as "Player 2", not by the name
    // given here, which serves to sign in and as the key in ids.
    Phone& comes(const std::string& name, Accounts::State state = {}) {
        state.name = name;
        ids[name] = Accounts(stage.services.backEnd).ofName(name, "secret", state);
        // A deque keeps its elements in place when one is added at the end, so a reference
        // returned earlier stays good when the next person comes.
        auto& phone = phones.emplace_back(stage);
        phone.signsIn(name, "secret");
        return phone;
    }
    // Boxes lie over each other: the one that a finger reaches.
    static void tapsTop(Phone& phone, const char* what) {
        // Tries matches 0 to 7 and stops at the first within reach. If there is none, nth ends at
        // 8 and 8 % 8 taps match 0, so that taps() deals with the failure.
        int nth = 0;
        while (nth < 8 && !phone.couldTap(what, nth)) ++nth;
        phone.taps(what, nth % 8);
        phone.waits(1);
    }
    static void goesTo(Phone& phone, const char* button) {
        phone.taps("btnOthers");
        phone.taps(button);
        phone.waits(1);
    }
    static void finds(Phone& phone, const std::string& name) {
        goesTo(phone, "btnSearchPlayers");
        phone.taps("inputSearch");
        phone.types(name);
        phone.taps("btnSearch");
        phone.waits(1);
        phone.taps("btnMore");
        phone.waits(1);
    }
    static void looks(Phone& phone, const std::string& name) {
        // English comes last on purpose: the phone is left in it, and the tests look for English
        // texts afterwards. "hub" gives the pictures "hub-my" and "hub".
        for (auto language : {ELanguage::Myanmar, ELanguage::English}) {
            phone.does([=] { Localisation::instance()->ChangeLanguage(language); });
            phone.waits(0.5);
            phone.picture(name + (language == ELanguage::English ? "" : "-my"));
        }
    }
    // Reads what the phone knows of its player, which can lag behind the back end until the phone
    // asks again.
    static std::int64_t coins(Phone& phone) { return phone.player().credits; }

    Stage stage;
    std::deque<Phone> phones;
    std::map<std::string, std::string> ids;
};

TEST_F(People, BecomeFriendsAndSeeEachOtherOnline) {
    auto& aye = comes("Aye");
    auto& ko = comes("Ko");
    looks(aye, "hub");
    aye.taps("btnOthers");
    aye.waits(1);
    looks(aye, "more");
    aye.taps("btnGame");
    aye.waits(1);
    finds(aye, "Player 2");
    looks(aye, "other-player");
    aye.taps("btnAddFriend");
    aye.waitsToSee("Your request has been sent.");

    goesTo(ko, "btnFriends");
    ko.taps("toggleRequests");
    ko.waits(1);
    looks(ko, "friend-requests");
    // Accepting without a connection must show the error and leave the request in the list, so
    // that the same button works once the line is back.
    ko.losesConnection();
    ko.taps("btnAccept");
    ko.waitsToSee("There is no connection to the server.");
    ko.losesConnection(false);
    ko.taps("btnAccept");
    ko.waits(1);
    EXPECT_FALSE(ko.seesObject("btnAccept")) << "an answered request leaves the list";
    EXPECT_TRUE(ko.sees("Nobody is waiting for your answer."));

    // This profile was opened before Ko accepted. It has to be closed and opened again to show him
    // as a friend.
    tapsTop(aye, "btnBack");  // from the profile
    aye.taps("btnMore");      // and there again
    aye.waits(1);
    EXPECT_TRUE(aye.seesObject("btnRemoveFriend")) << "he has accepted";
    tapsTop(aye, "btnBack");
    tapsTop(aye, "btnBack");  // from the search
    // Ko does nothing for a minute and a half, and must still count as present.
    aye.waits(90);
    aye.taps("btnFriends");
    aye.waits(1);
    EXPECT_TRUE(aye.sees("Player 2"));
    EXPECT_EQ(aye.reads("txtLastSeen"), "just now") << "he is still there, whatever he does";
    looks(aye, "friends");
    aye.losesConnection();
    aye.taps("btnMore");
    aye.waits(1);
    EXPECT_FALSE(aye.seesObject("btnAddFriend")) << "of whom nothing is known yet";
    aye.losesConnection(false);
    tapsTop(aye, "btnBack");
    for (auto* phone : {&aye, &ko}) {
        phone->taps("btnGame");
        phone->waits(12);
        // Each has one friend, who is online, so both read 1. When Ko ends the friendship below,
        // Aye's count falls to 0 without any action of his own.
        EXPECT_EQ(phone->reads("txtPlayers"), "1");
    }

    finds(ko, "Player 1");
    ko.taps("btnRemoveFriend");
    ko.waits(1);
    EXPECT_TRUE(ko.seesObject("btnAddFriend"));
    aye.waits(8);
    EXPECT_EQ(aye.reads("txtPlayers"), "0") << "he hears of it at the hub";
}

TEST_F(People, BlockReportAndPayEachOther) {
    auto& aye = comes("Aye", {.credits = 100'000, .gems = 120, .role = "reseller"});  // staff needn't have played
    auto& ko = comes("Ko", {.credits = 1000});
    finds(aye, "Player 2");
    aye.taps("btnBlock");
    aye.waits(1);
    aye.taps("btnRemoveBlock");
    aye.waits(1);
    EXPECT_TRUE(aye.seesObject("btnBlock"));

    aye.taps("btnReport");
    aye.taps("toggleOthers");
    aye.taps("inputMessage");
    aye.types("He plays with marked cards.");
    looks(aye, "report");
    // Match 0 is the button of the profile underneath; match 1 is the one in the report box that
    // sends it.
    aye.taps("btnReport", 1);
    aye.waitsToSee("Thank you. We will look into it.");
    aye.waits(2);
    aye.taps("btnReport");
    aye.waitsToSee("You have just reported somebody. Please wait half an hour.");
    aye.taps("btnEnter");
    // Moves this client's time on by 31 minutes, just past the half hour for which another report
    // is refused.
    aye.does([] { client().startedAt += std::chrono::minutes(31); });
    aye.waits(1);
    aye.taps("btnReport");
    aye.waits(1);
    EXPECT_FALSE(aye.seesObject("inputMessage")) << "the reason is that of the last report";
    aye.presses(Key::Back);
    aye.waits(1);

    aye.taps("btnSendGift");
    aye.waits(1);
    looks(aye, "transfer");
    // Two whole taps fall on the button within one call, as from a very quick finger. The gift may
    // go out only once: 100,000 - 10,000 leaves 90,000, where a second would leave 80,000.
    aye.does([] {
        Box_CreditsTransfer::instance()->inputFieldCredits->Text("10000");
        // The place is taken before the first touch, so the second tap lands there even if the box
        // changes in between.
        const auto button = placeOf(Box_CreditsTransfer::instance()->btnTransferCredits->object()).centre();
        for (auto phase : {Touch::Began, Touch::Ended, Touch::Began, Touch::Ended})
            client().input->touch(phase, button);
    });
    aye.waits(2);
    EXPECT_EQ(coins(aye), 90'000);
    ko.does([] { OV_Player::GetPlayerInfo().letGo(); });
    ko.waits(1);
    // Ko's phone has asked for its player again by now: 1,000 and the 10,000 sent make 11,000.
    EXPECT_EQ(coins(ko), 11'000);
}

TEST_F(People, AreLastSeenWhenTheyWereThere) {
    auto& aye = comes("Aye");
    // Ko has an account but no phone here, so nothing renews the time he was last seen while Aye's
    // clock moves on by three hours.
    const auto ko = Accounts(stage.services.backEnd).ofName("Ko", "secret", {});
    aye.does([&] {
        OV_User::BlockUser(ko).letGo();
        client().startedAt += std::chrono::hours(3);
    });
    aye.waits(1);
    goesTo(aye, "btnBlockedPlayers");
    EXPECT_EQ(aye.reads("txtLastSeen"), "3 hours ago");
}

// Needs a loaded list with at least one member in it.
static std::string firstMember() { return Box_Members::instance()->adapterItems->Data()[0].Name(); }

TEST_F(People, AFloodOfNoticesKeepsNoPhoneBusy) {
    comes("Aye");
    // Lets the requests of signing in pass, so that the count below starts from a quiet phone.
    phones[0].waits(5);
    int asked = 0;
    // Counts the requests and returns nullopt, which puts no other reply in place of the real one.
    stage.services.instead = [&](int, const WebRequest&) { return ++asked, std::nullopt; };
    Caller stranger(stage.services.backEnd, "stranger");
    for (int i = 0; i < 100; ++i) {
        stranger.post("/notifications/send/players/" + ids["Aye"], {{"type", "private_message"}, {"message", "!"}});
        phones[0].waits(0.1);
    }
    // A hundred notices arrive within about ten seconds. Fewer than twenty requests means that the
    // phone gathers them and doesn't ask anew for each, yet the count it shows at the end must be
    // the full 100.
    EXPECT_LT(asked, 20);
    phones[0].waits(3);
    EXPECT_EQ(phones[0].reads("txtNotificationCount"), "100");
}

TEST_F(People, FoundAClanLetOthersInAndOut) {
    auto& aye = comes("Aye", {.gems = 1000});
    auto& ko = comes("Ko", {.credits = 20'000});
    goesTo(aye, "btnMyClan");
    looks(aye, "create-clan");
    aye.taps("btnChooseLogo");
    aye.waits(1);
    aye.taps("togglePack01");
    aye.waits(1);
    looks(aye, "logos");
    aye.taps("btnBuyPack");
    aye.waits(3);
    aye.taps("button", 2);
    aye.waits(1);
    aye.taps("inputName");
    aye.types("ရွှေခြင်္သေ့");
    aye.taps("inputDescription");
    aye.types("Every evening at eight");
    aye.presses(Key::Enter);
    aye.waits(1);
    EXPECT_EQ(aye.player().gems, 1000 - 200) << "who ends a text has not founded a clan yet";
    aye.taps("btnCreate");
    aye.waits(3);
    looks(aye, "my-clan");
    // The pack of logos cost 200 and the clan 100, which leaves 700. Before btnCreate was tapped
    // only the pack had been paid for.
    EXPECT_EQ(aye.player().gems, 1000 - 200 - 100);
    aye.taps("btnDestroyClan");
    aye.waits(1);
    aye.presses(Key::Enter);
    aye.waits(1);
    EXPECT_TRUE(aye.sees("Do you want to end your clan?")) << "no key ends a clan";
    aye.presses(Key::Back);
    aye.waits(1);

    goesTo(ko, "btnClans");
    looks(ko, "clans");
    ko.taps("inputSearch");
    ko.types("ရွှေခြင်္သေ့");
    ko.taps("btnSearch");
    ko.waits(1);
    ko.taps("btnJoin");
    ko.waitsToSee("Your request has been sent to the clan's owner.");
    aye.taps("btnRequests");
    aye.waits(1);
    looks(aye, "clan-requests");
    aye.taps("btnAccept");
    aye.waits(1);
    tapsTop(aye, "btnBack");
    EXPECT_EQ(aye.reads("txtMembers"), "2");
    ko.waits(2);
    ko.taps("btnGame");
    ko.waits(1);
    goesTo(ko, "btnMyClan");
    ko.waits(1);
    EXPECT_EQ(ko.reads("txtMembers"), "2");
    EXPECT_FALSE(ko.seesObject("btnDestroyClan"));

    ko.taps("btnDonate");
    ko.waits(1);
    looks(ko, "donate");
    ko.taps("sliderCredits");  // half of what he has
    ko.taps("btnDonate", 1);
    ko.waits(2);
    EXPECT_LT(coins(ko), 20'000);

    aye.taps("btnMembers");
    aye.waits(1);
    looks(aye, "members");
    // The bool serves as the index: if Player 1, the owner, stands first, true taps match 1, and
    // otherwise false taps match 0. Either way it is Ko's row, whatever the order of the list.
    aye.taps("btnMore", aye.does([] { return firstMember() == "Player 1"; }));
    aye.waits(1);
    aye.taps("btnKickFromClan");
    aye.taps("btnEnter");
    aye.waits(1);
    EXPECT_FALSE(aye.seesObject("btnKickFromClan"));
    tapsTop(aye, "btnBack");
    EXPECT_FALSE(aye.sees("Player 2"));
    // Ko was put out while his clan's box was still open. He goes through it, leaves it and opens
    // it anew, and only then has to be offered a clan of his own.
    tapsTop(ko, "btnMembers");
    tapsTop(ko, "btnBack");
    tapsTop(ko, "btnBack");
    ko.taps("btnMyClan");
    ko.waits(2);
    EXPECT_TRUE(ko.seesObject("btnCreate")) << "who has no clan may found one";
}

TEST_F(People, MeetAtATable) {
    Table table(2);
    table.sits(0, 1);
    table.waits(2);
    tapsTop(table[0], "btnAvater");
    EXPECT_TRUE(table[0].sees("Player 2"));
    EXPECT_TRUE(table[0].seesObject("btnReport"));
    looks(table[0], "at-the-table");
    // Sets the flag on this client alone, so the refusal comes from what the phone knows of its
    // own player.
    table[0].does([] { GlobalVariables::Player().is_guest = true; });  // some houses open no full accounts for devices
    table[0].taps("btnAddFriend");
    table[0].waitsToSee("Guests can't do this. Please sign in with an account.");
}

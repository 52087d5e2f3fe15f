/*
 * Tests what happens when accounts and phones change partners: one phone used by several people in
 * turn, and one account open on several phones. All phones of a test hang on the fixture's stage,
 * so what one does reaches the others through the same services. Most tests fill the phone's state
 * as one player, sign in as another or act from a second phone, wait, and look at what is left or
 * has arrived. Some replace the services' answers through services.instead to imitate a dead line
 * or a late reply.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_ChatMessage.h"
#include "client/catalogue/OV_Clan.h"
#include "client/catalogue/OV_PlayerText.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Profile.h"
#include "client/core/PlayerProfile.h"
#include "client/lobby/Box_GameEvents.h"
#include "client/lobby/Box_NotificationsCount.h"
#include "client/rewards/Box_DailyLoginBonus.h"
#include "client/rewards/Box_MyTexts.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/social/Box_BlockedPlayers.h"
#include "client/social/Box_Friends.h"
#include "client/social/Box_SearchPlayers.h"
#include "client/table/Box_QuickTexts.h"
#include "client/ui/BottomTabBox.h"
#include "online/backend/Accounts.h"
#include "tests/support/Table.h"

// People who share a phone, and phones that share an account.
class Sessions : public testing::Test {
protected:
    // Runs before every test, as each gets a fresh fixture: the account "aung" exists from the
    // start, with a balance that later checks rely on.
    Sessions() { Accounts(stage.services.backEnd).ofName("aung", "secret", {.credits = 90000, .role = "reseller"}); }
    // Signs in over whoever is there, without signing him out first, so whatever he left behind
    // must be cleared by the sign-in itself.
    static void becomesAung(Phone& phone) {
        phone.does([] { OV_Auth::Authenticate("aung", "secret").letGo(); });
        phone.waits(6);
    }
    // Goes through the profile page as a person would, and the last tap confirms. It expects the
    // phone to be at the hub.
    static void signsOut(Phone& phone) {
        phone.taps("btnMyProfile");
        phone.waits(1);
        phone.drags({540, 500}, {540, 1800});
        phone.taps("btnLogout");
        phone.taps("btnEnter");
    }
    // A member of the fixture, so it outlives the phones, which are locals of the tests and refer
    // to it.
    Stage stage;
};

TEST_F(Sessions, WhoHasSignedOutIsOnlineNoMore) {
    Phone phone(stage), other(stage);
    other.signsIn();
    // The second round shows that signing out does not keep the account from coming online again.
    for (int times = 0; times < 2; ++times) {
        phone.signsIn("aung", "secret");
        const auto account = phone.does([] { return GlobalVariables::User().my_id; });
        const auto inChatAndRooms = [&] {
            // The answer to the friends request arrives later, so the list is read only after a
            // short wait.
            other.does([&] { rooms().askFriends({account}); });
            other.waits(0.2);
            const bool bInRooms =
                other.does([] { return std::ranges::count(rooms().friendList(), true, &FriendInfo::online) > 0; });
            return std::pair(stage.services.chat.isHere(account), bInRooms);
        };
        EXPECT_EQ(inChatAndRooms(), std::pair(true, true));
        signsOut(phone);
        // Services may take a while to notice that somebody has gone, so both are asked only after
        // this.
        phone.waits(20);
        EXPECT_EQ(inChatAndRooms(), std::pair(false, false));
    }
}

TEST_F(Sessions, OneThatHasEndedLeadsToTheSignIn) {
    Phone phone(stage);
    // The session ends once while the phone is connected, and once while its line is down.
    for (const bool bLineBreaks : {false, true}) {
        phone.signsIn("aung", "secret");
        if (bLineBreaks) phone.losesConnection();
        const std::string token = phone.does([] { return OV_Profile::AccessToken(); });
        // Posted straight to the services with the phone's own token, so the phone is not told
        // that its session is over.
        stage.services.answer({"POST", "http://x/v1/auth/logout", {{"x-auth-token", token}}});
        phone.waits(15);
        // Nothing has been asked of the back end with the dead token yet, so the player is still
        // left where he was.
        EXPECT_FALSE(phone.seesObject("btnLoginGuest"));
        if (bLineBreaks)
            phone.losesConnection(false);
        else
            phone.taps("btnStore");
        // With the line up it is the player's next steps that bring the refusal; in the other
        // round it is the line's return.
        if (!bLineBreaks) phone.taps("btnBadges");
        phone.waitsForObject("btnLoginGuest");
        phone.waits(0.8);
        phone.picture(bLineBreaks ? "session-ended-line" : "session-ended");
        EXPECT_FALSE(phone.does([] { return OV_User::LoggedIn(); }));
    }
    // An ended session must not block the account: the same name signs in again.
    phone.signsIn("aung", "secret");
}

// It has other secrets, with which payments are signed.
TEST_F(Sessions, AHouseThatHasBegunAnewPaysWhoWasThereBefore) {
    Phone open(stage), restarted(stage);
    for (auto* phone : {&open, &restarted}) phone->signsIn();
    stage.restartsHouse();  // with new books
    // One phone keeps running with its old session in memory, the other starts again with what it
    // had stored. Both must come to the sign-in.
    restarted.restarts();
    for (auto* phone : {&open, &restarted}) {
        phone->waitsForObject("btnLoginGuest");
        phone->signsIn();
        const auto coins = phone->player().credits;
        phone->taps("btnChest");
        phone->taps("btnEnter");
        phone->waits(1);
        // The chest pays only if the new house accepts the phone's payment, so a higher balance
        // proves that nothing old was used for it.
        EXPECT_GT(phone->player().credits, coins);
    }
}

TEST_F(Sessions, ANewcomerGetsAnAccountThatIsHisOnEachPhone) {
    Phone phone(stage), other(stage);
    phone.signsIn();
    const std::string guest = phone.player().my_id;
    signsOut(phone);

    phone.taps("btnLoginWithOthers");
    phone.taps("btnRegister");
    phone.waits(1);
    // Typed field after field, with Enter moving on. Two entries are wrong on purpose: "Aung "
    // collides with the existing "aung", and "short" has only 5 characters.
    for (auto* text : {"Aye Aye", "Aung ", "aye@mail.mm", "short", "short"}) {
        phone.types(text);
        phone.presses(Key::Enter);
    }
    phone.waitsToSee("A password has at least 6 characters.");
    phone.taps("btnEnter");
    // Typing adds to what the field holds, so both passwords become "shorter one".
    for (auto* field : {"inputPassword", "inputConfirmPassword"}) {
        phone.taps(field);
        phone.types("er one");
    }
    phone.taps("btnRegister");
    phone.waitsToSee(phone.does([] { return translated("ID_Message_UserAlreadyExist"); }));
    phone.taps("btnEnter");
    phone.taps("inputUsername");
    // Added to "Aung " this makes "Aung Aye", which signs in below as "aungaye": case and spaces
    // do not count in names.
    phone.types("Aye");
    phone.presses(Key::Enter);
    phone.waitsToSee("Your account is ready.");
    phone.taps("btnEnter");
    phone.waitsForObject("btnTamrel");
    phone.waits(2);
    phone.presses(Key::Back);  // today's gift
    phone.taps("inputFieldNickname");
    phone.types("Aye");
    phone.presses(Key::Enter);
    phone.settlesIn();

    // An unusual sum, so that an equal balance on both phones can only come from the same account.
    phone.gets("credits", 777);
    const auto player = phone.player();
    EXPECT_NE(player.my_id, guest);
    signsOut(phone);
    phone.signsIn("aungaye", "shorter one");
    // The mail address serves as well as the name, and from a phone that has never seen the
    // account.
    other.signsIn("aye@mail.mm", "shorter one");
    for (auto* one : {&phone, &other}) {
        EXPECT_EQ(one->player().my_id, player.my_id);
        EXPECT_EQ(one->player().credits, player.credits);
    }
    signsOut(phone);
    phone.signsIn();
    // The guest's account still belongs to the phone after somebody else has used it.
    EXPECT_EQ(phone.player().my_id, guest);
}

TEST_F(Sessions, WhatIsDoneOnOnePhoneIsKnownToTheOther) {
    Phone phone(stage), other(stage);
    other.waitsForObject("btnLoginGuest");
    becomesAung(other);
    other.taps("btnAccept");
    other.waits(2);
    other.presses(Key::Back);  // today's gift
    other.waitsForObject("inputFieldNickname");
    phone.signsIn("aung", "secret");  // and chooses his name
    other.waits(3);
    // The name was chosen on the first phone, so the second must stop asking for one by itself.
    EXPECT_FALSE(other.seesObject("inputFieldNickname"));

    phone.does([] { OV_Player::AddBankValues("deposit", "credits", 1000).letGo(); });
    other.waits(5);
    EXPECT_EQ(other.player().bank_credits, 1000);
    phone.does([] { OV_Player::SetBankPIN("a secret").letGo(); });
    other.waits(5);
    EXPECT_FALSE(other.player().bank_password.empty());  // else he would be asked for a new one
    phone.does([] { OV_Player::AddCustomData("me", {"free", "spin"}, PlayerCustomData::SPINS, -1).letGo(); });
    other.waits(5);
    // The whole table is compared, so a change that reached only one phone would show whichever
    // key it touched.
    EXPECT_EQ(other.player().custom_data, phone.player().custom_data);

    // The capture makes Bo's account before the phone runs the lambda, which then blocks an
    // existing user.
    phone.does([bo = Accounts(stage.services.backEnd).ofName("bo", "secret", {})] { OV_User::BlockUser(bo).letGo(); });
    other.waits(5);
    EXPECT_EQ(other.does([] { return GlobalVariables::User().blocks_list.size(); }), 1u);

    phone.does([] { OV_PlayerText::CreateNewPlayerText("Well played", "Well played").letGo(); });
    phone.waits(1);
    // Both lists are opened before either phone deletes. The second therefore still shows the
    // phrase when its turn comes, and deleting what is already gone must clear its row as well.
    for (auto* one : {&phone, &other}) one->does([] { the<Box_MyTexts>().Show(); });
    for (auto* one : {&phone, &other}) {
        one->waitsToSee("Well played");
        one->taps("btnDelete");
        one->waits(1);
        EXPECT_FALSE(one->sees("Well played"));
    }
}

TEST_F(Sessions, ADayOfTheCalendarPassesOnce) {
    Phone phone(stage), other(stage);
    for (auto* one : {&phone, &other}) {
        one->signsIn("aung", "secret");
        one->does([] { the<Box_DailyLoginBonus>().Show(); });
    }
    // Both calendars were opened before the first claim, so the second phone claims from an
    // outdated view. The day must be 1 afterwards and not 2.
    for (auto* one : {&phone, &other}) one->does([] { the<Box_DailyLoginBonus>().onClaimBonus(); });
    phone.waits(5);
    EXPECT_EQ(phone.player().custom_data.value(PlayerCustomData::BonusDayIndex, 0), 1);
}

TEST_F(Sessions, EachPlayerOfAPhoneHasWhatIsHis) {
    Phone phone(stage);
    phone.signsIn();
    phone.does([] {
        // These are kept on the phone, so they must be stored by account.
        PlayerProfile::GoldChestPoint = 7;
        DailyQuestManager::AddCompletionToDailyQuest("a quest");
        DailyQuestManager::MarkDailyQuestAsClaimed("a quest");
    });
    becomesAung(phone);
    phone.does([] {
        EXPECT_EQ(PlayerProfile::GoldChestPoint, 0);
        EXPECT_EQ(DailyQuestManager::GetNumTimesCompleted("a quest"), 0);
        EXPECT_FALSE(DailyQuestManager::HasClaimed("a quest"));
        // The room service's identity has to change along with the account.
        EXPECT_EQ(rooms().me()->userId, GlobalVariables::User().my_id) << "he would sit at a table as somebody else";
    });
    phone.does([] { OV_Auth::LoginAsGuest().letGo(); });
    phone.waits(6);
    phone.does([] {
        // The guest's values come back, so the change of player set them aside and did not erase
        // them.
        EXPECT_EQ(PlayerProfile::GoldChestPoint, 7);
        EXPECT_EQ(DailyQuestManager::GetNumTimesCompleted("a quest"), 1);
        EXPECT_TRUE(DailyQuestManager::HasClaimed("a quest"));
    });
}

TEST_F(Sessions, NobodyReadsThePhrasesOfWhoWasThereBefore) {
    Phone phone(stage);
    phone.signsIn();
    phone.does([] { OV_PlayerText::CreateNewPlayerText("Well played, Ma Ma!", "Well played, Ma Ma!").letGo(); });
    phone.waits(1);
    const auto phrases = [&] {  // to choose from at a table
        phone.does([] {
            the<Box_QuickTexts>().Show();
            the<Box_QuickTexts>().onMyTexts();
        });
        // The phrases are fetched after the box opens, so their rows can be counted only after a
        // wait.
        phone.waits(1);
        return phone.does([] { return the<Box_QuickTexts>().parentItemMyTexts->children().size(); });
    };
    // Filled while the first player is signed in, so that there is something to forget when the
    // next one comes.
    phone.does([] { the<Box_MyTexts>().Show(); });
    EXPECT_EQ(phrases(), 1u);
    becomesAung(phone);
    EXPECT_TRUE(phone.does([] { return the<Box_MyTexts>().items.empty(); }));
    EXPECT_EQ(phrases(), 0u);
}

TEST_F(Sessions, NobodySeesTheListsOfWhoWasThereBefore) {
    Phone phone(stage);
    phone.signsIn();
    const auto rows = [&] {
        return phone.does([] {
            return the<Box_GameEvents>().adapterItems->Data().size() + the<Box_Friends>().adapterItems->Data().size() +
                   the<Box_BlockedPlayers>().adapterItems->Data().size();
        });
    };
    phone.does([] {
        WebRequest reply;
        reply.responseCode = 200;
        reply.text = R"([{"_id": "1"}])";
        // The replies are handed to the boxes directly, which fills them without any real events
        // or friends: one row in each, three in all.
        the<Box_GameEvents>().callbackGameEvents(reply);
        the<Box_Friends>().callbackFriends(reply);
        the<Box_BlockedPlayers>().callbackPlayers(reply);
        // An empty result makes the search box show its "nothing found" object, which must be
        // hidden again for the next player.
        reply.text = "[]";
        the<Box_SearchPlayers>().callbackPlayers(reply);
    });
    EXPECT_EQ(rows(), 3u);
    becomesAung(phone);
    EXPECT_EQ(rows(), 0u);
    EXPECT_FALSE(phone.does([] { return the<Box_SearchPlayers>().objEmpty->active(); })) << "he has looked for nobody";
}

// All that is Aung's is called so. The line is lost as soon as Thiri has signed in.
TEST_F(Sessions, TheNextPlayerFindsNothingOfAungs) {
    Accounts accounts(stage.services.backEnd);
    const auto aung = accounts.ofName("aung", "secret", {.name = "Aung", .gems = 1000});
    accounts.ofName("bo", "secret", {.name = "Aung's friend"});
    accounts.ofName("thiri", "secret", {.name = "Thiri"});
    Phone phone(stage), other(stage);
    const auto becomes = [](Phone& who, const char* name) {
        who.does([&] { OV_Auth::Authenticate(name, "secret").letGo(); });
        who.waits(6);
    };
    const auto opensAll = [&] {
        // Showing the boxes makes them draw what they hold, so leftovers of the previous player
        // would become visible.
        phone.does([] {
            for (auto* box : client().root.below<BottomTabBox>(false)) box->Show();
        });
        phone.waits(2);
    };
    becomes(phone, "aung");
    becomes(other, "bo");
    phone.does([] { OV_Clan::CreateNewClan({}, "default", "Aung's clan", "Aung's").letGo(); });
    phone.waits(1);
    // The clan's id is read from Aung's phone in the capture, before the lambda runs on the other
    // one.
    other.does([&, clan = phone.player().clan_id] {
        OV_Clan::RequestToJoinClan(clan).letGo();
        OV_User::SendFriendRequest(aung).letGo();
        OV_ChatMessage::CreateNewPrivateMessage(aung, "Hello", "", "").letGo();
    });
    other.waits(1);
    opensAll();
    // Without this the last check would prove nothing, since boxes that never showed his things
    // could not keep them either.
    EXPECT_TRUE(phone.sees("Aung's clan") && phone.sees("Aung's friend"));

    // Every request but the sign-in gets code 0 and no body, as on a dead line. The boxes cannot
    // overwrite old content with new, so they must have dropped it when the player changed.
    stage.services.instead = [](int, const WebRequest& request) {
        return request.url.find("/auth") == request.url.npos ? std::optional(BackEnd::Answer{0, ""}) : std::nullopt;
    };
    becomes(phone, "thiri");
    opensAll();
    EXPECT_FALSE(phone.sees("Aung"));
    phone.picture("next-player");
}

TEST_F(Sessions, WhoStaysAtTheHubHearsOfWhatComes) {
    Phone phone(stage), other(stage);
    phone.signsIn();
    other.waitsForObject("btnLoginGuest");
    becomesAung(other);
    const std::string player = phone.player().my_id;
    // The three cases follow one another on the same phone, so the balance and the count of
    // notices are read anew before each transfer.
    for (const std::string how : {"at the hub", "after his line broke", "alone at a table"}) {
        if (how == "after his line broke") {
            phone.losesConnection();
            phone.waits(20);
            phone.losesConnection(false);
            phone.waits(20);
        }
        if (how == "alone at a table") {
            phone.does([] { Table::join(GameType::Tamrel); });
            phone.waitsUntil([] { return rooms().inRoom(); });
            phone.waits(5);
        }
        const auto [coins, notices] = phone.does(
            [] { return std::pair(GlobalVariables::Player().credits, Box_NotificationsCount::notificationsCount); });
        // The receiving phone asks for nothing itself: the coins and a single notice must reach it
        // within the wait.
        other.does([&] { OV_Player::TransferValues(player, {"transfer", "credits", ""}, "credits", 1000).letGo(); });
        phone.waits(2);
        phone.does([&] {
            EXPECT_EQ(GlobalVariables::Player().credits, coins + 1000) << how;
            EXPECT_EQ(Box_NotificationsCount::notificationsCount, notices + 1) << how;
        });
    }
    phone.picture("coins-sent");
}

// A phone asks several things at once, and their answers come in any order.
TEST_F(Sessions, AnAnswerThatWasOvertakenChangesNothing) {
    Phone phone(stage);
    phone.signsIn();
    std::optional<BackEnd::Answer> late;
    // The first call records the answer about the player and passes it on; later calls give out
    // that same recorded answer, whatever has changed since. Other requests go through as usual.
    const auto getsLateAnswer = [&] {
        stage.services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
            if (!request.url.ends_with("/players/me")) return {};
            return late = late ? late : stage.services.backEnd.answer(request);
        };
        phone.does([] { OV_Player::GetPlayerInfo().letGo(); });
        phone.waits(0.5);
        stage.services.instead = nullptr;
    };
    getsLateAnswer();
    const auto coins = phone.player().credits;
    phone.gets("credits", 100);
    getsLateAnswer();
    // The replayed answer still has the balance from before the 100, and must not undo them.
    EXPECT_EQ(phone.player().credits, coins + 100);

    // Another house begins to count anew.
    stage.services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        if (!request.url.ends_with("/auth")) return BackEnd::Answer{0, ""};
        auto answer = stage.services.backEnd.answer(request);
        Json session = parseJson(answer.body);
        // Far lower than a mark the phone may have seen before. A sign-in starts the comparison
        // afresh, or Aung's record would be dropped as outdated.
        session["player"]["as_of"] = 1;
        answer.body = session.dump();
        return answer;
    };
    becomesAung(phone);
    // With other requests failing, the fixture's 90000 can only have come from the sign-in's
    // answer.
    EXPECT_EQ(phone.player().credits, 90000);
}

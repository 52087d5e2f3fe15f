/*
 * Drives several phones on one stage through the public, private and clan chats and checks what
 * each of them shows. A test brings people to the hub, opens a chat by its button or straight
 * through its box, writes with says() and looks for the words on the other phones. The counts from
 * lines() show that nothing is lost or doubled when the connection breaks, a table is visited or a
 * chat is opened again. The remaining tests follow the Back key and btnBack through chats,
 * profiles and the shop.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_Clan.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/core/OV_Auth.h"
#include "client/lobby/Box_Notifications.h"
#include "client/lobby/Box_OtherPlayerProfile.h"
#include "client/social/Box_Chat.h"
#include "client/social/Box_ChatMessages.h"
#include "client/social/Box_ClanChat.h"
#include "client/social/Box_PrivateChat.h"
#include "client/social/ChatManager.h"
#include "client/table/Box_Pause.h"
#include "client/text/MMText.h"
#include "tests/social/Company.h"

namespace {

const std::string longText =
    "မင်္ဂလာပါ ခင်ဗျာ။ ဒီည ဖဲဝိုင်းမှာ သူငယ်ချင်းတွေ အများကြီး ရောက်နေပါတယ်။ အားလုံး "
    "ကံကောင်းကြပါစေ။ "
    "ကစားပြီးရင် လက်ဖက်ရည်ဆိုင်မှာ ဆုံကြမယ်နော်။ မုန့်ဟင်းခါးလည်း စားကြမယ်။";

// Gives the text in the form that MMText shows, so that a test looks for what stands on the screen
// and not for the string that was typed.
std::string shown(const std::string& text) { return MMText::shownText(text); }

// Needs an open chat, and returns after the tap without waiting for the message to reach anybody.
// The caller waits on the reader's phone.
void says(Phone& phone, const std::string& text) {
    phone.taps("inputField");
    phone.types(text);
    phone.taps("btnSubmit");
}
// Matches are counted from 0, so this taps the second btnMain. The tests that use it call
// buysStickers for the sender first.
void sendsSticker(Phone& phone) {
    phone.taps("btnSticker");
    phone.taps("btnMain", 1);
}
// A text of the interface, in the language of the phone.
void waitsToRead(Phone& phone, const char* id) {
    phone.waitsToSee(phone.does([id] { return translated(id); }));
}
// Counts the entries that the box's adapter holds, whether or not they are scrolled into view. A
// sticker counts as a line too.
template <class Box>
int lines(Phone& phone) {
    return phone.does([] { return int(Box::instance()->adapterChat->Data().size()); });
}

}  // namespace

TEST(Chats, LeadBackToTheHub) {
    Phone phone;
    phone.signsIn();
    phone.does([] { the<Box_ChatMessages>().onChatClicked(); });
    phone.waits(1);
    EXPECT_FALSE(phone.couldTap("btnTamrel"));
    for (int times = 0; times < 2; ++times) {  // over the list of chats
        phone.presses(Key::Back);
        phone.waits(1);
    }
    phone.settlesIn();
    EXPECT_TRUE(phone.couldTap("btnTamrel"));
}

TEST(Chats, OfEverybody) {
    Company people({"Thida", "Aung", "Hla"});
    people.buysStickers(0);
    // Hla stays at the hub for now, so that she can later open a chat in which others have already
    // spoken.
    for (int i : {0, 1}) people[i].taps("btnChat");
    says(people[0], longText);
    people[1].waitsToSee(shown(longText));
    EXPECT_TRUE(people[1].sees(people.nickname(0)));
    EXPECT_FALSE(people[0].sees(people.nickname(0)));  // one's own words have no name
    sendsSticker(people[0]);
    people.waits(1.5);
    people[0].picture("chat-public-own");
    people[1].picture("chat-public");

    // A line that breaks and comes back: nothing is missed, nothing is there
    // twice.
    people[1].losesConnection();
    says(people[1], "Wait for me");
    people.waits(10);
    EXPECT_EQ(people[1].does([] { return the<Box_Chat>().inputField->text; }), "Wait for me");  // nobody has heard it
    says(people[0], "Are you there?");
    people.waits(1);
    people[1].losesConnection(false);
    people[1].waitsToSee("Are you there?", 20);
    // Three are the long text, the sticker and the question asked while the line was down. "Wait
    // for me" was never sent, and a message delivered again on reconnecting would make it four.
    EXPECT_EQ(lines<Box_Chat>(people[1]), 3);

    // Who comes later reads what was said.
    people[2].taps("btnChat");
    people[2].waitsToSee("Are you there?");
    EXPECT_TRUE(people[2].sees(shown(longText)));
    EXPECT_EQ(lines<Box_Chat>(people[2]), 3);

    // Nobody speaks in another's name, and who is blocked is not heard.
    people[2].does([&] {
        // Goes round the input field and publishes a message that carries Thida's ids and name
        // from Hla's phone. The reader must still see Hla's nickname on it.
        auto texts = ChatManager::Compose("", "I am Thida");
        texts["sender_user_id"] = texts["sender_player_id"] = people.players[0];
        texts["sender"] = R"({"name": "Thida"})";
        ChatManager::Instance()->PublishMessage(texts);
    });
    people[1].waitsToSee("I am Thida");
    EXPECT_TRUE(people[1].sees(people.nickname(2)));
    // The last line is the forged one. Blocking the user_id stored with it silences Hla only if
    // that id is hers and not Thida's, so the next words test the id as well as the name.
    people[1].does([&] { OV_User::BlockUser(Box_Chat::instance()->adapterChat->Data().back().user_id).letGo(); });
    people.waits(0.5);
    says(people[2], "Do you hear me?");
    // Waiting for Thida to read it first gives the check on Aung's phone a meaning: the message
    // has gone out by then.
    people[0].waitsToSee("Do you hear me?");
    EXPECT_FALSE(people[1].sees("Do you hear me?"));
}

TEST(Chats, AreKeptPolite) {
    Company people({"Thida", "Aung"});
    for (int i : {0, 1}) people[i].taps("btnChat");
    // There are two degrees: this sentence brings the first warning, after which one may go on,
    // and the ruder one below brings the second, after which the client ends.
    says(people[0], "You stupid dog");
    waitsToRead(people[0], "ID_BadWordLevel01");
    people[0].taps("btnEnter");
    people[0].waits(1);
    // Empties the field, so that the next sentence is judged alone and not together with words
    // left from the first.
    people[0].does([] { Box_Chat::instance()->inputField->set(""); });
    says(people[0], "You stupid idiot of a dog");
    waitsToRead(people[0], "ID_BadWordLevel02");
    // Neither sentence may reach the other phone, the milder one included.
    EXPECT_EQ(lines<Box_Chat>(people[1]), 0);
    people[0].taps("btnEnter");
    EXPECT_TRUE(people[0].does([] { return client().ended; }));
}

TEST(Chats, OfTwo) {
    Company people({"Thida", "Aung"});
    people.buysStickers(1);
    people[0].does([&] {
        OV_Player other;
        other.my_id = people.players[1];
        other.name = "Aung";
        // The chat is opened here without a button of the hub, so the menu it came from is set by
        // hand. Back is expected to lead to the hub below.
        GlobalVariables::lastMenu = MenuType::MainMenu;
        Box_PrivateChat::instance()->Show(other);
    });
    people[0].waits(1);
    says(people[0], longText);
    people[0].taps("btnSubmit");
    people[0].waits(0.5);
    EXPECT_FALSE(people[0].sees("Write something first")) << "he has tapped twice";
    people[0].waitsToSee(shown(longText));
    people[0].taps("btnBack");
    people[0].waitsForObject("btnTamrel");

    // Back from the public chat leads to the list of chats, where a conversation appears under the
    // other's nickname.
    people[1].taps("btnChat");
    people[1].taps("btnBack");
    people[1].waitsToSee(people.nickname(0));
    people[1].picture("chat-list");
    people[1].taps(people.nickname(0));
    people[1].waitsToSee(shown(longText));
    says(people[1], "See you there");
    sendsSticker(people[1]);
    people.waits(1.5);
    people[1].picture("chat-private");
    people[1].taps("btnBack");
    people[1].waitsForObject("btnPublicChat");

    // Opens the list without a connection. It must not claim to be empty when it merely could not
    // be loaded, and btnRefresh has to fill it once the line is back.
    people[0].losesConnection();
    people[0].taps("btnChat");
    people[0].taps("btnBack");
    people[0].waits(1);
    EXPECT_FALSE(people[0].sees("No messages yet.")) << "there is one";
    people[0].losesConnection(false);
    people[0].taps("btnRefresh");
    people[0].taps(people.nickname(1));
    people[0].waitsToSee("See you there");
    // The long text, the answer and the sticker make three, the last two of them sent while this
    // chat was closed here.
    EXPECT_EQ(lines<Box_PrivateChat>(people[0]), 3);

    // Both are there now: each line once, without opening the chat again.
    people[1].taps(people.nickname(0));
    people[1].waits(1);
    says(people[1], "Where are you?");
    people[0].waitsToSee("Where are you?");
    says(people[0], "Here");
    people[1].waitsToSee("Here");
    // Three from before and the two just exchanged make five on both phones. A sender whose own
    // line was added once on sending and again on arrival would have six.
    for (int i : {0, 1}) EXPECT_EQ(lines<Box_PrivateChat>(people[i]), 5);

    people[0].losesConnection();
    says(people[0], "Come");
    // A private message that can't be sent is reported to its writer at once, whereas the words in
    // the public chat above just stay in the field.
    waitsToRead(people[0], "ID_MessageSentFailed");
}

// The line of the chat may break while one plays.
TEST(Chats, AreStillThereAfterATable) {
    Company people({"Thida", "Aung"});
    people[0].taps("btnChat");
    for (int line = 1; line <= 12; ++line) says(people[0], "Hello " + std::to_string(line));
    people.waits(1);
    people.sits(1);
    // Cuts the chat and connects it again while Aung is seated. The count of 12 at the end fails
    // both if lines are lost on the way and if the history is added a second time.
    people[1].does([] { ChatManager::Instance()->Disconnect(); });
    people.waits(1);
    people[1].does([] { ChatManager::Instance()->ConnectToChatServer(); });
    people.waits(3);
    // Leaves the table through the pause box's own coroutine. The button of the hub shows that he
    // has arrived.
    people[1].does([] { the<Box_Pause>().run(the<Box_Pause>().LoadMenu(0, false)); });
    people[1].waitsForObject("btnTamrel");
    people[1].waits(2);
    EXPECT_TRUE(people[1].sees("Hello 12"));
    EXPECT_EQ(lines<Box_Chat>(people[1]), 12);
}

// A profile lies over the chat in which its face was tapped.
TEST(Chats, AreThereAgainBehindAProfile) {
    Company people({"Thida", "Aung"});
    auto& me = people[0];
    // Opens the profile of whoever wrote the text and goes back. It asks couldTap and not just
    // whether the button exists, because the chat must be in front again and within reach of a
    // finger.
    const auto looksAtWhoSays = [&](const std::string& text) {
        me.waitsToSee(text);
        me.taps("btnProfile");
        me.waits(1);
        me.presses(Key::Back);
        me.waits(1);
        EXPECT_TRUE(me.couldTap("btnProfile")) << text;
    };
    for (int i : {0, 1}) people[i].taps("btnChat");
    says(people[1], "Hello to everybody");
    looksAtWhoSays("Hello to everybody");

    // Does the same once more with the chat of a table: both leave the public chat, let the hub
    // settle and sit down before they open it.
    for (int i : {0, 1}) {
        people[i].taps("btnGame");
        people[i].settlesIn();
        people.sits(i);
    }
    for (int i : {0, 1}) people[i].taps("btnChat");
    says(people[1], "Hello to this table");
    looksAtWhoSays("Hello to this table");
}

TEST(Chats, LieWhollyBehindTheShop) {
    Company people({"Thida", "Aung"});
    auto& me = people[0];
    // The capture reads Aung's player before the lambda runs on Thida's phone, so each phone is
    // asked in its own turn.
    me.does([other = people[1].player()] { the<Box_PrivateChat>().Show(other); });
    me.taps("btnSticker");
    me.taps("btnBuy");
    me.waits(1);
    // The chat is still open under the shop, but no part of it that matters here may take a tap
    // until the shop is closed.
    EXPECT_FALSE(me.couldTap("btnSubmit"));
    me.presses(Key::Back);
    me.waits(1);
    EXPECT_TRUE(me.couldTap("btnSubmit"));
}

TEST(Chats, RepeatNobodyWhoIsBlocked) {
    Company people({"Thida", "Aung"});
    people[1].taps("btnChat");
    says(people[1], "Hello to everybody");
    people[0].waitsToSee("Hello to everybody");  // at the hub
    // The first round blocks Aung and his line must vanish from the hub; the second lifts the
    // block and the same line must return, though he has said nothing new.
    for (const char* button : {"btnBlock", "btnRemoveBlock"}) {
        people[0].does([other = people[1].player()] { the<Box_OtherPlayerProfile>().Show(other, false); });
        people[0].taps(button);
        people[0].presses(Key::Back);
        people[0].waits(1);
        // The std::string makes this a comparison of the letters; two plain char pointers would be
        // compared by address.
        EXPECT_EQ(people[0].sees("Hello to everybody"), button == std::string("btnRemoveBlock"));
    }
}

// What is half written to one, and what was said between two, is not there for the next.
TEST(Chats, AreNotForTheNextOne) {
    Company people({"Thida", "Aung", "Hla"});
    auto& me = people[0];
    // Opens the private chat with person number other by id alone, without a name, as if from the
    // main menu.
    const auto opens = [&](int other) {
        me.does([&] {
            OV_Player player;
            player.my_id = people.players[static_cast<std::size_t>(other)];
            GlobalVariables::lastMenu = MenuType::MainMenu;
            the<Box_PrivateChat>().Show(player);
        });
        me.waits(1);
    };
    const auto written = [&] { return me.does([] { return the<Box_PrivateChat>().inputField->text; }); };
    // The chat is opened while the line is down and used after it returns. The one message must
    // then stand there once, even after ten seconds in which the history could be loaded.
    me.losesConnection();
    opens(1);
    me.waits(1);
    me.losesConnection(false);
    says(me, "Only for you");
    me.waits(10);
    EXPECT_EQ(lines<Box_PrivateChat>(me), 1);
    me.taps("inputField");
    me.types("And this");
    me.taps("btnBack");
    me.waits(1);
    opens(1);
    // An unsent text is kept for the person it was meant for: it is back when Aung's chat opens
    // again, and Hla's chat below starts empty.
    EXPECT_EQ(written(), "And this");
    me.taps("btnBack");
    me.waits(1);
    opens(2);
    EXPECT_EQ(written(), "");
    me.taps("btnBack");
    me.waits(1);

    opens(1);
    me.taps("inputField");
    me.types("And this");
    me.taps("btnBack");
    // Another account signs in on the same phone, which must not inherit the text or the lines of
    // the one before.
    me.does([] { OV_Auth::Authenticate("Hla", "secret word").letGo(); });
    me.waits(1);
    // Without a connection nothing can be fetched, so any line that showed now would be left over
    // from the former account.
    me.losesConnection();
    opens(1);
    EXPECT_EQ(written(), "");
    EXPECT_EQ(lines<Box_PrivateChat>(me), 0);
}

TEST(Chats, LeadBackToWhereTheyWereOpened) {
    Company people({"Thida", "Aung"});
    auto& me = people[0];
    me.does([&] {
        OV_Player other;
        other.my_id = people.players[1];
        the<Box_OtherPlayerProfile>().Show(other, false);
    });
    me.waits(1);
    me.taps("btnPrivateMessage");
    me.waitsForObject("btnSubmit");
    me.waits(1);
    me.taps("btnBack");
    me.waitsForObject("btnPrivateMessage");
    EXPECT_TRUE(me.sees(people.nickname(1)));

    me.does([] { the<Box_Notifications>().Show(); });
    me.waits(1);
    me.does([] { the<Box_ClanChat>().Show(); });  // by a notice
    me.waits(1);
    me.presses(Key::Back);
    me.waits(1);
    // Compares the addresses of the two boxes. Seeing the notices would not be enough, as they
    // could lie under another box.
    EXPECT_EQ(me.does([] { return HUDBox::Frontmost(); }),
              me.does([]() -> HUDBox* { return &the<Box_Notifications>(); }));
}

// To the face of who writes there, and from a neighbour at the table.
TEST(Chats, LeadBackFromAProfile) {
    Company people({"Thida", "Aung"});
    auto& me = people[0];
    // Puts a conversation with Aung into the list, whose entry is needed for the steps below.
    people[1].does([&] { OV_ChatMessage::CreateNewPrivateMessage(people.players[0], "Hello", "", "").letGo(); });
    // One step of the way: taps the nth button called door, counted from 0, or presses Back when
    // door is null, and gives the boxes a second to change.
    const auto goes = [&](const char* door, int nth = 0) {
        door ? me.taps(door, nth) : me.presses(Key::Back);
        me.waits(1);
    };
    me.does([] { the<Box_ChatMessages>().onChatClicked(); });
    me.waits(1);
    goes(nullptr);
    goes("btnChat", 1);
    goes("btnProfile");
    goes("btnPrivateMessage");
    EXPECT_TRUE(me.couldTap("btnSubmit"));
    goes(nullptr);
    // btnClanChat stands on the list of chats, so a single Back from the private chat has passed
    // over the profile that led there.
    EXPECT_TRUE(me.couldTap("btnClanChat"));
    goes(nullptr);
    me.settlesIn();

    for (int i : {0, 1}) people.sits(i);
    goes("btnAvater", 1);
    goes("btnPrivateMessage");
    goes(nullptr);
    // At a table it is otherwise: Back from the private chat ends at the neighbour's profile, from
    // which the chat was opened.
    EXPECT_TRUE(me.couldTap("btnPrivateMessage"));
}

TEST(Chats, OfAClan) {
    Company people({"Thida", "Aung"});
    people.buysStickers(0);
    people[0].does([] { OV_Clan::CreateNewClan({"clan", "create", ""}, "icon_clan_j", "Golden Owls", "").letGo(); });
    people.waits(0.5);
    const auto clan = people[0].player().clan_id;
    // Stops the test here if no clan was founded, since everything after this needs its id.
    ASSERT_FALSE(clan.empty());
    people[1].does([&] { OV_Clan::RequestToJoinClan(clan).letGo(); });
    people.waits(0.5);
    people[0].does([] {
        // Runs when the list of requests arrives and accepts each one in it. Both calls are let go
        // without waiting, hence the second on the stage afterwards.
        const auto accept = [](const WebRequest& reply) {
            for (auto& request : OV_Resource::LoadJArray(reply.text))
                OV_Clan::RespondClanRequest(request["_id"], true).letGo();
        };
        OV_Clan::GetAllClanRequests({"updated_at", "desc", 0, 10, ""}, accept).letGo();
    });
    people.waits(1);
    // Aung's phone asks for its player again after the acceptance, so that it knows of the clan
    // before he opens the clan's chat.
    people[1].does([] { OV_Player::GetPlayerInfo().letGo(); });
    people.waits(0.5);

    for (int i : {0, 1}) {
        people[i].taps("btnChat");
        people[i].taps("btnBack");
        people[i].taps("btnClanChat");
        people[i].waitsToSee("Golden Owls");
        // Only the owner writes, and does so before Aung opens the chat. He therefore has to get
        // the text from the history and not as it is sent.
        if (i == 0) {
            says(people[0], longText);
            sendsSticker(people[0]);
        }
        people[i].waitsToSee(shown(longText));
    }
    people.waits(1.5);
    people[1].picture("chat-clan");
    EXPECT_TRUE(people[1].sees(people.nickname(0)));
    people[1].taps("btnBack");
    people[1].waitsForObject("btnClanChat");
}

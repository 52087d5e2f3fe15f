/*
 * Seats three people at one table, where Thida sends phrases, words of her own and a sticker while
 * Aung receives them and Hla has blocked her. Everything happens in one long test, so each step
 * builds on the lines and boxes left by those before it. The pauses of several seconds let one
 * message leave the table before the next is looked for. At the end the counts for Aung and Hla
 * are compared, and Aung answers with a feeling and a present.
 */
#include <gtest/gtest.h>

#include "client/account/OV_User.h"
#include "client/catalogue/OV_PlayerText.h"
#include "client/core/OV_Events.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_IngameChat.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/Box_QuickTexts.h"
#include "client/ui/Adapter_OSAChat.h"
#include "tests/social/Company.h"

// Counts what the table's chat box holds, which goes on growing after the words have gone from the
// table itself.
static int lines(Phone& phone) {
    return phone.does([] { return int(Box_IngameChat::instance()->adapterChat->Data().size()); });
}

// Phrases, own words, stickers, feelings and presents reach everybody at the
// table but who does not want to hear them.
TEST(TableChat, ReachesWhoListens) {
    Company people({"Thida", "Aung", "Hla"});
    people.buysStickers(0);
    // Takes Aung's name in the room before sitting down. Hla must still see the name that belongs
    // to Thida's account.
    people[0].does([&] { rooms().me()->nickName = people.nickname(1); });  // a name is that of its account
    for (std::size_t i : {0, 1, 2}) people.sits(i);
    EXPECT_TRUE(people[2].sees(people.nickname(0)));
    const auto thida = people[0].does([] { return rooms().me()->userId; });
    people[2].does([&] { OV_User::BlockUser(thida).letGo(); });
    people.waits(1);

    people[0].taps("btnQuickChat");
    people[0].taps("btnText");
    // Waits for the count, because the phrase is whichever comes first in the box and its text
    // isn't known here.
    people[1].waitsUntil([] { return Box_IngameChat::instance()->adapterChat->Data().size() == 1; });
    people.waits(1.5);
    people[0].picture("table-phrase-own");
    people[1].picture("table-phrase");
    people.waits(4);

    people[0].taps("btnQuickChat");
    people[0].taps("toggleMyTexts");
    people[0].waitsForObject("objEmpty");
    people[0].does([] {
        Box_QuickTexts::instance()->Hide();
        OV_PlayerText::CreateNewPlayerText("Tea after this?", "Tea after this?").letGo();
        OV_Events::FireTextUpdatedEvent(true);  // as the box for it does
    });
    people.waits(1);
    people[0].taps("btnQuickChat");
    people[0].taps("toggleMyTexts");
    people[0].taps("Tea after this?");
    people[1].waitsToSee("Tea after this?");
    people.waits(4);

    people[0].taps("btnQuickChat");
    people[0].taps("btnPacks");
    const std::string phrase = "Good luck!";
    people[0].taps(phrase);
    people[1].waitsToSee(phrase);
    people.waits(1.5);  // the box has closed
    EXPECT_TRUE(people[0].sees(phrase));
    people.waits(4);

    people[0].taps("btnChat");
    people[0].taps("inputField");
    people[0].types("Good luck to all");
    people[0].taps("btnSubmit");
    people[1].waitsToSee("Good luck to all");
    people.waits(4);
    EXPECT_FALSE(people[0].seesObject("inputField"));  // back to the game

    people[0].taps("btnChat");
    people[0].taps("inputField");
    people[0].types("idiot");
    people[0].presses(Key::Enter);
    people[0].taps("btnEnter");
    people[0].taps("inputField");
    // Five strokes for the five letters of "idiot" leave the field empty. Enter must then neither
    // send anything nor bring the warning back.
    for (int letter = 0; letter < 5; ++letter) people[0].presses(Key::Erase);
    people[0].presses(Key::Enter);
    people[0].waits(1);
    EXPECT_FALSE(people[0].seesObject("btnEnter")) << "he has thought better of it";
    people[0].taps("btnGame");

    people[0].taps("btnOthers");
    people[0].taps("btnMyProfile");
    people[0].waits(1);
    for (int boxes = 0; boxes < 2; ++boxes) {  // the profile, and the menu that led to it
        people[0].presses(Key::Back);
        people[0].waits(1);
    }
    EXPECT_TRUE(people[0].couldTap("btnPause")) << "he still sits at his table";

    people[0].taps("btnQuickSticker");
    people[0].taps("btnMain", 1);
    people[1].waitsForObject("imgSticker");
    people.waits(1);
    people[0].picture("table-sticker-own");
    people[1].picture("table-sticker");
    people.waits(3);

    // Four are the first phrase, "Tea after this?", "Good luck!" and "Good luck to all". The
    // refused word never came, and the sticker is not kept as a line here.
    EXPECT_EQ(lines(people[1]), 4);
    // Hla blocked Thida before the first phrase, so her box has stayed empty all along.
    EXPECT_EQ(lines(people[2]), 0);
    EXPECT_FALSE(people[2].seesObject("imgSticker"));

    // Gives Aung's own avatar a name of its own, so that the taps below find it and not that of a
    // neighbour.
    people[1].does([] { Box_MyAvater::instance()->btnAvater->object().name = "own"; });
    people[1].taps("own");
    people[1].taps("image", 3);
    people[0].waitsForObject("objEmoji");
    people.waits(1);
    people[0].picture("table-emoji");
    people[1].taps("own");
    people[1].taps("btnMain");
    people.waits(0.5);
    people.waits(0.5);
    people[0].picture("table-gift");
    people.waits(3);

    people[1].taps("btnChat");
    // The words left the table long ago but can still be read in the chat.
    people[1].waitsToSee("Good luck to all");
    people[1].waits(1);
    people[1].picture("table-chat");
}

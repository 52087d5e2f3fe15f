/*
 * Checks what a table looks like to the people at it, then how amounts turn into chips and whether
 * the emojis are complete. The fixture seats its players, stops the routines of the first phone's
 * room manager and lets things settle. A test then acts on a phone, lets the stage run until
 * messages and animations are through, and looks at what the others show. looks() adds a phone's
 * screen to a picture sheet named after the test.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "client/cards/AvaterCardManager.h"
#include "client/cards/CardsManager.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/Box_Pause.h"
#include "client/table/ChipsManager.h"
#include "client/table/EmojiAnimator.h"
#include "client/table/InGameHUDMenu.h"
#include "client/text/FontSelector.h"
#include "client/ui/UI_Image.h"
#include "client/ui/UI_ProgressBar.h"
#include "engine/drawing/canvas.h"
#include "engine/drawing/pictures.h"
#include "engine/storage/folders.h"
#include "tests/support/Sheet.h"
#include "tests/support/Table.h"

// People at a table where no round begins by itself.
class AtTheTable : public testing::Test {
protected:
    explicit AtTheTable(int players = 3) : tables(players) {
        tables.sits(0, players - 1);
        tables[0].does([] { PhotonNetworkManager::instance()->stopRoutines(); });  // it waits for the first round
        tables.waits(2);
    }
    void looks(int i, const std::string& title) {
        tables[i].does([&] {
            // Open boxes would cover the table in the picture. Nothing here makes them visible
            // again afterwards.
            for (auto* box : client().root.find("boxes")->below<HUDBox>()) setAlpha(box->object(), 0);
            Canvas canvas(702, 1248);
            canvas.draw(client().root);
            sheet.add(title, *canvas.surface());
        });
    }

    Table tables;
    Sheet sheet{std::string("table-") + testing::UnitTest::GetInstance()->current_test_info()->name(), 702, 1248};
};

// Both answer for the client on whose thread they run, so they belong inside does(). A seat number
// means the same seat on all phones.
static Avater* seatOf(int seat) { return AvaterManager::instance()->avaters[seat]; }
static Avater* mine() { return AvaterManager::instance()->myAvater; }

TEST_F(AtTheTable, EverybodySeesAllSeatsAndHisOwnBelow) {
    for (int i = 0; i < 3; ++i)
        tables[i].does([&] {
            for (int seat = 0; seat < 3; ++seat) {
                // A missing seat ends the job on this phone before it is used below; the other
                // phones are still looked at.
                ASSERT_TRUE(seatOf(seat)) << i << seat;
                EXPECT_TRUE(seatOf(seat)->myPlayer()) << i << seat;
                EXPECT_TRUE(seatOf(seat)->imgIcon->imgIcon->image) << i << " sees no face of " << seat;
            }
            // y grows upwards, so this says that nobody sits lower than the owner of the phone.
            for (auto* other : AvaterManager::instance()->textSpawnpoints)
                EXPECT_GE(other->rect.position.y, mine()->anchor->rect.position.y);
        });
    looks(0, "waiting");
}

TEST_F(AtTheTable, WhatASeatShowsIsSeenByTheOthers) {
    const int seat = tables.seat(0);
    tables[0].does([] {
        mine()->Money(1'500'000);
        mine()->Name("Thida");
        mine()->Folded(true);
        mine()->StartTimer(false);
    });
    // The timer runs during these 6 s, after which the bar has to stand at half; the margin of
    // 0.05 allows for the time that messages take.
    tables.waits(6);
    tables[1].does([&] {
        auto* seen = seatOf(seat);
        EXPECT_EQ(seen->Money(), 1'500'000);
        EXPECT_TRUE(seen->Folded());
        EXPECT_EQ(seen->txtName->Text(), "Thida");
        EXPECT_NEAR(seen->progressBar->imgProgressBar->fill, 0.5, 0.05);
        seen->Money(5);  // only the owner's word counts
    });
    tables.waits(0.2);
    tables[2].does([&] { EXPECT_EQ(seatOf(seat)->Money(), 1'500'000); });
}

TEST_F(AtTheTable, DealsCardsThatTheOthersSeeAsTheGameAllows) {
    const int seat = tables.seat(0);
    static const std::vector<std::string> hand{"Heart_Ace", "Club_Ten", "Spade_King"};
    for (auto& card : hand) {
        for (int i = 0; i < 3; ++i)
            tables[i].does([&] {
                auto* owner = seatOf(seat);
                // Each phone is told of the card by itself. The last argument is true on the
                // phones that do not own the seat.
                CardsManager::instance()->MovePlaceholderCard(seat, 0, owner->myPlayer(), card, owner != mine());
            });
        tables.waits(0.5);
    }
    tables.waits(2);
    tables[0].does([] {
        auto* row = Box_MyAvater::instance()->avaterCard.get();
        for (std::size_t i = 0; i < 3; ++i) EXPECT_TRUE(row->cards[i]->bShowing) << i;
        EXPECT_EQ(row->cards[2]->points, 13);
    });
    tables[1].does([&] {
        auto& row = seatOf(seat)->avaterCard->cards;
        EXPECT_FALSE(row[0]->bShowing);  // the hidden card of Tamrel
        EXPECT_TRUE(row[1]->bShowing && row[2]->bShowing);
        // A covered card has its value on the other phones, too: the ace counts 1, as the king
        // counts 13 above.
        EXPECT_EQ(row[0]->points, 1);
    });
    looks(0, "own cards");
    looks(1, "another's cards");
    tables[0].does([] { AvaterCardManager::instance()->HideAllCards(); });
    tables.waits(3);
    tables[1].does([&] { EXPECT_EQ(seatOf(seat)->avaterCard->GetNumActiveCards(), 0); });
}

TEST_F(AtTheTable, ChipsLieAlikeForEverybody) {
    tables[0].does([] {
        // Only the first phone adds the chips; the others have to hear of it from there.
        PhotonNetworkManager::instance()->AddChips(AvaterManager::instance()->GetMyAvaterPosition(), 1'850'999, false);
    });
    tables.waits(3);
    std::vector<Vec2> places;
    for (int i = 0; i < 3; ++i)
        tables[i].does([&] {
            auto* chips = ChipsManager::instance();
            EXPECT_EQ(chips->GetCurrentChipValues(), 1'850'000);
            std::vector<Vec2> seen;
            for (auto& chip : chips->chipsList) seen.push_back(chip->object().rect.position);
            // The first phone's places are the measure for the other two, including the order of
            // the chips.
            if (i == 0) places = seen;
            EXPECT_EQ(seen, places);
        });
    looks(1, "chips");
    tables[0].does([] {
        // With -1 the whole pot goes, as the 0 below shows.
        PhotonNetworkManager::instance()->RemoveChips(AvaterManager::instance()->GetMyAvaterPosition(), -1, false);
    });
    tables.waits(4);
    tables[2].does([] { EXPECT_EQ(ChipsManager::instance()->GetCurrentChipValues(), 0); });
}

TEST(Chips, MakeUpAnAmount) {
    Client c;
    buildText(c.root, "<ChipsManager parentItem='' transformFinalPlace=''/>");
    GlobalVariables::bIsCoins = true;
    auto* chips = ChipsManager::instance();
    // 1 + 1 + 1 + 3 = 6 chips of four kinds make 1'850'000. The remaining 999 is too little for a
    // chip and is dropped, like the 500 below.
    EXPECT_EQ(chips->GetChipCounts(1'850'999, false, false), (ChipsManager::ChipCounts{0, 0, 0, 0, 0, 1, 1, 1, 3}));
    // With the last flag set, the amount is spread over many chips: 5 + 5 + 5 + 6 = 21 for
    // 100'000.
    EXPECT_EQ(chips->GetChipCounts(100'000, false, true), (ChipsManager::ChipCounts{5, 5, 5, 6, 0, 0, 0, 0, 0}));
    EXPECT_EQ(chips->GetChipCounts(500, false, false), ChipsManager::ChipCounts{});
    EXPECT_EQ(chips->GetChipCounts(20'000, true, false), ChipsManager::ChipCounts{});  // the pot is empty
}

TEST(Emojis, EveryKindHasAPictureASoundAndAMotion) {
    // Going up to Emoji::Max takes in a new kind by itself, which then needs a picture, a sound
    // file and an entry in animEmojis.
    for (int kind = 0; kind < static_cast<int>(Emoji::Max); ++kind) {
        const auto name = emojiPicture(kind);
        EXPECT_TRUE(hasPicture(name)) << kind;
        EXPECT_TRUE(std::filesystem::exists(assetPath("sounds/" + name + ".ogg"))) << name;
        const auto& motion = EmojiManager::animEmojis[kind];
        // way.x may point to either side and is taken without its sign. The other three are added
        // as they are, so a negative one lowers the sum.
        EXPECT_GT(std::abs(motion.way.x) + motion.way.y + motion.turn + motion.swell, 0) << name;
    }
}

/*
 * Compares what several phones show of one table after somebody came late, looked away or lost his
 * line. at() puts a seat into words, and two phones agree when their texts are equal. The tests
 * bring a round to a certain point, disturb a phone, give the messages some time to arrive and
 * then compare. The cards in the middle are held against those that were dealt.
 */
#include <gtest/gtest.h>

#include "client/cards/AvaterCard.h"
#include "client/cards/CardsManager.h"
#include "client/cards/CardsTexasManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/table/Avater.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_DiceBet.h"
#include "client/table/Box_RoundRestart.h"
#include "client/text/FontSelector.h"
#include "client/ui/AnimatedObject.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/Round.h"
#include "tests/variants/CardTable.h"

// Lists the cards in their order: an open one by its name, a covered one by the picture on its
// back, with a space after each. Cards that are not active in the scene are left out, so an empty
// row gives an empty text.
static std::string lying(const Refs<Card>& cards) {
    std::string all;
    for (auto* card : cards)
        if (card->object().activeInScene())
            all += (card->bShowing ? nameOf(card->cardInfoType) : card->objBack->get<Picture>()->sprite) + " ";
    return all;
}

// What this phone shows at the seat of that player.
static std::string at(Phone& phone, int seat) {
    return phone.does([=] {
        auto& shown = *the<AvaterManager>().avaters[std::size_t(seat)];
        return shown.Name() + ": " + lying(shown.avaterCard->cards) +
               (shown.objFolded->object().scale.x > 0.5f ? "folded" : "");
    });
}

TEST(SameTable, IsSeenByWhoSitsDownInTheMiddleOfARound) {
    CardTable table(4, 10000);
    table.leaves(3, [](Phone& p) { p.dies(); });
    int folded = -1;
    table.whenAsked = [&](int i) {
        // Whoever is asked first folds, also if he is asked again; the others accept.
        if (folded < 0) folded = i;
        table[i].does([=] { i == folded ? the<Box_TamrelRaise>().onFold() : the<Box_TamrelRaise>().onAccept(); });
    };
    table.waitsUntil([&] { return table[0].does([] { return RoomKey::CurRoundIndex() == 3; }); }, 120);
    table.whenAsked = nullptr;
    table.returns(3);
    table.waits(3);
    for (int i = 0; i < 3; ++i) {
        const int seat = table.table.seat(i);
        // The view of the one who came back is held against a neighbour's, not the owner's: the
        // seats of phones 0, 1 and 2 against phones 1, 2 and 0. An owner may see a card open that
        // is covered for the others.
        EXPECT_EQ(at(table[3], seat), at(table[(i + 1) % 3], seat));
    }
}

// He hears of the new cards while the old ones still go.
TEST(SameTable, IsSeenByWhoLookedAwayWhileARoundBegan) {
    CardTable table(3, 10000, GameType::KoeMee);
    table.waitsUntil([&] { return table.rounds == 1; }, 60);
    table[2].freezes();
    // 150 slices without a frame on his phone, in which the next round begins.
    table.table.waits(7.5);
    table[2].freezes(false);
    table.waitsUntil([&] { return table[0].does([] { return PlayerKey::NumCards(rooms().me()) == 3; }); }, 10);
    table.waits(2);
    const int seat = table.table.seat(1);
    EXPECT_EQ(at(table[2], seat), at(table[0], seat));
}

// Who sits down begins the deal anew on his phone, also while cards are on their way to the middle.
TEST(SameTable, LosesNoCardOfItsMiddle) {
    Table table(1, GameType::TexasPoker);
    table.sits(0, 0);
    table[0].waitsToSee("Waiting for other players");
    table.waits(2);
    const auto deals = [&](const std::string& card) {
        table[0].does([&] { the<CardsManager>().MoveBankerPlaceholderCard(card); });
        table.waits(0.1);
    };
    deals("Heart_Two");
    table.waits(0.5);
    table[0].does([] { the<PhotonNetworkManager>().Started(); });  // he has left, and is back
    deals("Heart_Ace");
    // Heart_Ace has been on its way for 0.1 s and must outlive this reset, while Heart_Two, from
    // before Started(), must be gone.
    table[0].does([] { the<CardsManager>().ResetCards(); });
    deals("Club_Ten");
    table.waits(3);
    EXPECT_EQ(table[0].does([] { return lying(the<CardsTexasManager>().cards); }), "Heart_Ace Club_Ten ");
}

// The master falls silent as they pay.
TEST(SameTable, HasOnePot) {
    Table table(3, GameType::DiceTraditional);
    table.sits(0, 2);
    table[0].waitsUntil([] { return Round::runs(); }, 40);
    table[0].losesConnection();
    table.waits(3);
    table[0].losesConnection(false);
    table.waits(1);
    // Three players at the MinBetAmount of 100 that Table::join() sets: 3 x 100 = 300.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(table[i].reads("txtTotalBet"), "300") << i;
}

// Somebody sits down before the second round, and somebody in the middle of it.
TEST(SameTable, HasTheScoresOfThisRound) {
    Table table(4, GameType::DiceTraditional);
    table.sits(0, 1);
    table[0].waitsUntil([] { return Round::runs(); }, 40);
    table[0].waitsUntil([] { return the<Box_RoundRestart>().IsOpen(); }, 90);
    table.sits(2, 2);
    table[0].waitsUntil([] { return the<Box_DiceBet>().bActive; }, 30);
    const auto score = [&](int phone, int of) {
        // Asked before the job below, as seat() itself runs a job on the other phone.
        const int seat = table.seat(of);
        return table[phone].does([=] { return the<AvaterManager>().avaters[std::size_t(seat)]->txtScores->Text(); });
    };
    EXPECT_EQ(score(0, 1), "0");
    table[0].taps("btnRoll");
    table[1].waitsUntil([] { return the<Box_DiceBet>().bActive; }, 30);
    table.sits(3, 3);
    table.waits(1);
    // Without this, two phones that both show 0 would pass the comparison below.
    EXPECT_NE(score(3, 0), "0");
    EXPECT_EQ(score(3, 0), score(1, 0));
}

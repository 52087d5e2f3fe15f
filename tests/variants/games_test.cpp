/*
 * Plays whole rounds of the card games with simple answers, and checks that they end, that the
 * coins add up and that each phone has its cards. The first suite takes the same test through five
 * games: raises are answered by whenAsked during the looks, bets and checks once a second from the
 * loop. The last test stops one phone during the deal and expects it to catch up.
 */
#include <gtest/gtest.h>

#include "client/cards/AvaterCardManager.h"
#include "client/cards/CardsManager.h"
#include "client/variants/Box_CardBet.h"
#include "client/variants/Box_CardDecision.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/Round.h"
#include "tests/variants/CardTable.h"

// Everybody bets and stands, or lets the time decide.
class CardGames : public testing::TestWithParam<GameType> {};

TEST_P(CardGames, ThreePeoplePlayTwoRounds) {
    CardTable table(3, 10000, GetParam());
    table.whenAsked = [&](int i) { table[i].does([] { Box_TamrelRaise::instance()->onAccept(); }); };
    // The loop also ends after 400 seconds, so the number of rounds has to be checked after it.
    for (double end = table.now() + 400; table.rounds < 2 && table.now() < end;) {
        table.waits(1);
        for (int i = 0; i < table.people; ++i)
            table[i].does([] {
                if (auto* box = Box_CardBet::instance(); box->bActive) box->onPlaceBet();
                if (auto* box = Box_CardDecision::instance(); box->bActive) box->onCheck();
            });
    }
    EXPECT_GE(table.rounds, 2);
    // Places 0 to 4 are enough for a hand of five; a count carried on from the first round would
    // go past them.
    for (auto& [who, place] : table[0].does([] { return CardsManager::instance()->playerCardIndexes; }))
        EXPECT_LT(place, 5) << "the cards fly to where those of the first round have ended";
    table.waits(3);
    EXPECT_NEAR(static_cast<double>(table.coinsOfAll()), 30000, 3);
    // The sum above would also be right if nobody had paid anything, so more than four payments
    // must have been booked since the table was opened.
    std::size_t payments = 0;
    for (int i = 0; i < table.people; ++i) payments += table.payments(i).size();
    EXPECT_GT(payments, 4u);
}
INSTANTIATE_TEST_SUITE_P(Each, CardGames,
                         testing::Values(GameType::TexasPoker, GameType::BuuGyi, GameType::KoeMee, GameType::ShanKoeMee,
                                         GameType::Blackjack),
                         [](auto& info) { return nameOf(info.param); });

// What was dealt meanwhile flies to it all at once, and the cards of the last round may still be on their way back.
TEST(BuGyee, APhoneThatStoodStillInTheDealShowsAllItsCards) {
    CardTable table(5, 10000, GameType::BuuGyi);
    auto& phone = table[3];
    const auto runs = [&] { return phone.does(Round::runs); };
    // The phone stands still from 0.4 to 5.9 seconds after the start is noticed, and in the second
    // pass from 1.5 to 4.
    for (auto [moment, length] : {std::pair(0.4, 5.5), {1.5, 2.5}}) {
        table.waitsUntil(runs, 60);
        table.waits(moment);
        phone.freezes();
        table.waits(length);
        phone.freezes(false);
        table.waitsUntil([&] { return phone.does([] { return the<AvaterCardManager>().GetNumCards(); }) == 5; }, 10);
        // Waits for the end of this round, or the next pass would find it still running and start
        // in the middle of it.
        table.waitsUntil([&] { return !runs(); }, 60);
    }
}

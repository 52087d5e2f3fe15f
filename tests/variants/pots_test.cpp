/*
 * Plays pot games on simulated phones and holds three views of each result against one another:
 * the cards in the players' hands, the badges at their seats and the payments booked to their
 * accounts. The helpers read hands and badges from one phone in the order of the room's player
 * list, so equal indices mean the same player; scores are counted anew from the card names. The
 * later tests remove a winner or the master around the deal or the award and check that the money
 * still arrives. With antes of 100, three players make a pot of 300, of which a sole winner gets
 * 270.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "client/cards/CardsTexasManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/ui/AnimatedObject.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"
#include "tests/support/Counting.h"
#include "tests/variants/CardTable.h"

using Amounts = std::vector<std::int64_t>;
using Texts = std::vector<std::string>;

namespace {

// One's own badges hang on Box_MyAvater, those of the others on the avatar at their SlotIndex; the
// generic lambda serves both because both have the same three fields. A badge counts as shown from
// a scale above 0.5, a missing one as hidden, and an empty text means that none is shown.
std::string badge(const Player& player) {
    const auto shownBy = [](auto& seat) -> std::string {
        const auto shows = [](AnimatedObject* badge) { return badge && badge->object().scale.x > 0.5f; };
        return shows(seat.objWon) ? "won" : shows(seat.objDraw) ? "draw" : shows(seat.objLost) ? "lost" : "";
    };
    if (player == rooms().me()) return shownBy(*Box_MyAvater::instance());
    const auto seat = static_cast<std::size_t>(PlayerKey::SlotIndex(player));
    return shownBy(*AvaterManager::instance()->avaters[seat]);
}

// Everybody's result, in the order in which they came, on this phone.
Texts results(Phone& phone) {
    // The lambda runs inside this phone's game, so rooms() and the boxes in it are this phone's
    // own and not those of another player.
    return phone.does([] {
        Texts shown;
        for (auto& player : rooms().players()) shown.push_back(badge(player));
        return shown;
    });
}
std::vector<Hand> hands(Phone& phone) {
    return phone.does([] {
        std::vector<Hand> held;
        for (auto& player : rooms().players()) held.push_back(cardNames(PlayerKey::Cards(player)));
        return held;
    });
}
Hand community(Phone& phone) {
    return phone.does([] {
        Hand open;
        // The manager's list also holds cards that are not on the table, so only those present are
        // taken, and the size of the result tells how far the round has come.
        for (auto* card : CardsTexasManager::instance()->cards)
            if (card->present()) open.emplace_back(nameOf(card->cardInfoType));
        return open;
    });
}

}  // namespace

class Pots : public testing::TestWithParam<GameType> {};

TEST_P(Pots, GoToTheBestOfTenRounds) {
    CardTable table(3, 10000, GetParam());
    const std::size_t cards = GetParam() == GameType::BuuGyi ? 5 : 3;
    // Ends at the first failing round, because later ones compare against payments that would
    // already be off.
    for (int round = 1; round <= 10 && !HasFailure(); ++round) {
        std::vector<Amounts> before;
        // Has to be copied before the antes are paid: the expected list is built by adding this
        // round's ante and winnings to it.
        for (int i = 0; i < 3; ++i) before.push_back(table.payments(i));
        table.waitsUntil([&] { return table.pot == 300; }, 40);
        // The pot must first have been seen full. Waiting for 0 alone would succeed at once,
        // before the round had begun.
        table.waitsUntil([&] { return table.pot == 0; }, 60);

        std::vector<int> scores;
        for (auto& hand : hands(table[0])) {
            EXPECT_EQ(hand.size(), cards);
            for (auto& card : hand) EXPECT_EQ(card.find_first_of("JQK"), std::string::npos) << card;
            scores.push_back(countedScore(GetParam(), hand));
        }
        ASSERT_EQ(scores.size(), 3u);
        // In BuuGyi a score of 0 beats all others as soon as somebody has it: scores 0, 7 and 4
        // make the first player the winner, while in KoeMee the 7 would win.
        const bool bNone = GetParam() == GameType::BuuGyi && std::ranges::count(scores, 0) > 0;
        const int best = bNone ? 0 : std::ranges::max(scores);
        const auto winners = std::ranges::count(scores, best);
        Texts expected;
        // Whoever shares the best score gets a draw: 7, 7 and 3 give draw, draw, lost.
        for (int score : scores) expected.emplace_back(score != best ? "lost" : winners > 1 ? "draw" : "won");
        table.waits(1.8);
        for (int i = 0; i < 3; ++i) EXPECT_EQ(results(table[i]), expected) << "on " << i << " in round " << round;

        table.waitsUntil([&] { return table.rounds == round; }, 10);
        table.waits(1);
        for (std::size_t i = 0; i < 3; ++i) {
            auto& paid = before[i];
            paid.push_back(-100);
            // The pot of 300 less a tenth is split among the winners: 270 for one, 135 each for
            // two, 90 each for three. Losers have just the ante added to their list.
            if (scores[i] == best) paid.push_back(270 / winners);
            EXPECT_EQ(table.payments(static_cast<int>(i)), paid) << testing::PrintToString(scores);
        }
    }
}

// The pot is his when the room hears of it: he has gone before a request of his arrives, and the table with him.
TEST_P(Pots, GoToTheLastOneAlsoWhenHisRequestIsLost) {
    CardTable table(3, 10000, GetParam());
    table.waitsUntil([&] { return table.pot == 300; }, 40);
    const int last = table.master();
    // Set after the antes, so these are booked. From here on requests are answered with status 0
    // and do not reach the backend, so the winnings must come to him without one.
    table.table.stage.services.instead = [](int, const WebRequest&) { return BackEnd::Answer{0, ""}; };
    for (int i : {(last + 1) % 3, (last + 2) % 3}) table.leaves(i, [](Phone& phone) { phone.dies(); });
    table.waitsUntil([&] { return table.pot == 0; }, 10);
    table.leaves(last, [](Phone& phone) { phone.dies(); });
    table.table.waits(1);
    // 10000 less the ante of 100 plus 270.
    EXPECT_EQ(table.coins(last), 10170);
}
INSTANTIATE_TEST_SUITE_P(Each, Pots, testing::Values(GameType::BuuGyi, GameType::KoeMee),
                         [](auto& info) { return nameOf(info.param); });

// The master sends the GameStartedRPC, everybody pays, and before a card is dealt he is lost.
TEST(KoeMee, ARoundThatItsMasterDidNotDealIsPlayed) {
    CardTable table(4, 10000, GameType::KoeMee);
    table.waitsUntil([&] { return table.pot == 400; }, 40);
    // Makes sure that the master is lost before the deal; with cards already out, the test would
    // prove something else.
    ASSERT_TRUE(hands(table[1])[1].empty());
    table.leaves(table.master(), [](Phone& p) { p.losesConnection(); });
    table.waitsUntil([&] { return table.pot == 0; }, 60);
    for (auto& hand : hands(table[1])) EXPECT_EQ(hand.size(), 3u);
    table.waits(1);
    // The sum stays whole although a winner gets a tenth less than the pot, so the tenth taken is
    // counted in it. The margin of 3 allows for coins lost in rounding.
    EXPECT_NEAR(static_cast<double>(table.coinsOfAll()), 40000, 3);
    int paid = 0;
    // One entry of each player is his ante; what goes beyond it is money he received.
    for (int i : {1, 2, 3}) paid += static_cast<int>(table.payments(i).size()) - 1;
    EXPECT_GE(paid, 1);
}

// The master's phone has slept, and shows the end of the last round while the next one begins.
TEST(KoeMee, ALateEndLeavesTheNextPotAlone) {
    CardTable table(3, 10000, GameType::KoeMee);
    table.waitsUntil([&] { return table.rounds == 1; }, 60);
    // Repeats the end of round 1 on the master after that round has been counted. Were it taken
    // for the end of the next one, the pot of 300 would be gone before three cards each are dealt,
    // or round 2 would not finish.
    table[table.master()].does([] { the<PhotonCardgameManager>().GameRoundFinishedRPC(); });
    table.waitsUntil([&] { return table.pot == 300; }, 20);
    table.waitsUntil([&] { return table.pot == 0; }, 40);
    for (auto& hand : hands(table[0])) EXPECT_EQ(hand.size(), 3u);
    table.waitsUntil([&] { return table.rounds == 2; }, 10);
}

// Neither the winner's game nor the master's is there any more when the table misses him.
TEST(KoeMee, AWinnerWhoIsLostIsPaidWhoeverIsMaster) {
    CardTable table(4, 10000, GameType::KoeMee);
    int winner = -1;
    table.waitsUntil(
        [&] {
            // Lets rounds pass until one suits: all hands have three cards, a single player is
            // best, and he is not the master. An incomplete hand counts as -1. With master 0, the
            // scores 4, 9, 2, 7 give winner 1, while 4, 9, 2, 9 are passed over as a tie.
            std::vector<int> scores;
            for (auto& hand : hands(table[0])) scores.push_back(hand.size() == 3 ? lastDigit(hand) : -1);
            const auto best = std::ranges::max_element(scores);
            if (std::ranges::count(scores, -1) > 0 || std::ranges::count(scores, *best) > 1) return false;
            winner = static_cast<int>(best - scores.begin());
            return winner != table.master();
        },
        300);
    table.waits(7);  // everybody has counted
    table.leaves(winner, [](Phone& p) { p.losesConnection(); });
    table.waitsUntil([&] { return table.pot == 0; }, 20);
    table.leaves(table.master(), [](Phone& p) { p.dies(); });
    table.waits(10);
    // Four antes of 100 less a tenth.
    EXPECT_EQ(table.payments(winner).back(), 360);
}

// The master has not heard yet that he is gone.
TEST(KoeMee, AWinnerWhoGoesInTheMomentOfHisAwardIsPaid) {
    CardTable table(3, 10000, GameType::KoeMee);
    const int master = table.master(), winner = (master + 1) % 3;
    table.waitsUntil([&] { return table.pot == 300; }, 60);
    table.waits(2);
    // Only the user id is filled in; the award is made by hand here, so the winner does not depend
    // on the cards dealt.
    PokerHandComparer best;
    best.userID = table[winner].does([] { return rooms().me()->userId; });
    table.leaves(winner, [](Phone& p) { p.dies(); });
    table.table.stage.services.deliver();
    table[master].does([&] {
        // Proves that the master's list still holds the player who has gone. Had the news reached
        // him first, the award would take another way.
        ASSERT_EQ(rooms().players().size(), 3u);
        the<PhotonNetworkManager>().AddWinningMoney({best});
    });
    table.waits(3);
    EXPECT_EQ(table.payments(winner).back(), 270);
}

// The table misses him while its master is silent, too, and nobody plays another round there.
TEST(KoeMee, AWinnerWhoIsLostBeforeTheMasterIsPaid) {
    CardTable table(3, 10000, GameType::KoeMee);
    const int master = table.master(), winner = (master + 1) % 3;
    table.waitsUntil([&] { return table.pot == 300; }, 60);
    PokerHandComparer best;
    best.userID = table[winner].does([] { return rooms().me()->userId; });
    table.leaves(winner, [](Phone& p) { p.losesConnection(); });
    table[master].does([&] { the<PhotonNetworkManager>().AddWinningMoney({best}); });
    // The award must be on its way before the master falls silent too; after that, neither phone
    // can do anything for the payment.
    table.waits(2);
    table.leaves(master, [](Phone& p) { p.losesConnection(); });
    table.waits(12);
    EXPECT_EQ(table.payments(winner).back(), 270);
}

TEST(TexasPoker, WhoComesLateSeesAllCardsOfTheTable) {
    CardTable table(3, 10000, GameType::TexasPoker);
    table.leaves(2, [](Phone& p) { p.dies(); });
    // Both players accept whenever they are asked, so the betting keeps moving and the community
    // cards are opened.
    table.whenAsked = [&](int i) { table[i].does([] { Box_TamrelRaise::instance()->onAccept(); }); };
    table.waitsUntil([&] { return community(table[0]).size() == 4; }, 120);
    // With nobody answering, the round stands still at four cards. Otherwise a fifth could be
    // opened while the third player is joining.
    table.whenAsked = nullptr;
    table.returns(2);
    table.waits(3);
    EXPECT_EQ(community(table[2]), community(table[0]));
}

TEST(TexasPoker, WhoComesAtTheShowdownSeesTheNextCardsOfTheTable) {
    CardTable table(3, 10000, GameType::TexasPoker);
    table.leaves(2, [](Phone& p) { p.dies(); });
    table.whenAsked = [&](int i) { table[i].does([] { Box_TamrelRaise::instance()->onAccept(); }); };
    table.waitsUntil([&] { return table.rounds == 1; }, 200);
    table.returns(2);
    // He joins after the end of round 1, so the cards compared are those of a round that began
    // with him in the room.
    table.waitsUntil([&] { return table.rounds == 2; }, 200);
    EXPECT_EQ(community(table[2]), community(table[0]));
}

class TexasMaster : public testing::TestWithParam<std::size_t> {};

TEST_P(TexasMaster, MayLeaveAfterACommunityCard) {
    CardTable table(4, 10000, GameType::TexasPoker);
    table.whenAsked = [&](int i) { table[i].does([] { Box_TamrelRaise::instance()->onAccept(); }); };
    // The master's phone is gone after this, so the cards are read from another one: the first, or
    // the second if the first is master.
    const int master = table.master(), witness = master == 0 ? 1 : 0;
    table.waitsUntil([&] { return community(table[witness]).size() == GetParam(); }, 120);
    table.leaves(master, [](Phone& p) { p.dies(); });

    Hand open;
    table.waitsUntil(
        [&] {
            // Keeps the fullest board seen so far. If the cards are cleared away before the pot
            // reads 0, the five stay in open.
            open = std::max(open, community(table[witness]), [](auto& a, auto& b) { return a.size() < b.size(); });
            return table.pot == 0;
        },
        200);
    EXPECT_EQ(open.size(), 5u);
    const auto held = hands(table[witness]);
    ASSERT_EQ(held.size(), 3u);
    std::vector<Strength> strengths;
    // Taken by value, because the five community cards are added to it: two of his own and five
    // open ones make the seven that are rated.
    for (auto hand : held) {
        EXPECT_EQ(hand.size(), 2u);
        hand.insert(hand.end(), open.begin(), open.end());
        strengths.push_back(strengthOf(hand));
    }
    table.waits(1);
    const auto shown = results(table[witness]);
    EXPECT_EQ(std::ranges::count(shown, "won"), 1);
    // The lists from the witness have three entries, without the master, while i runs over four
    // phones. With master 0, phones 1, 2 and 3 stand at places 0, 1 and 2.
    int place = 0;
    for (int i = 0; i < 4; ++i) {
        if (i == master) continue;
        EXPECT_EQ(results(table[i]), shown) << i;
        // Money received shows as a positive amount. Its count must be 1 for the player with the
        // won badge and 0 for the others.
        const auto won = std::ranges::count_if(table.payments(i), [](auto amount) { return amount > 0; });
        const auto at = static_cast<std::size_t>(place++);
        EXPECT_EQ(won, shown[at] == "won") << i;
        if (won) {
            EXPECT_EQ(strengths[at], std::ranges::max(strengths)) << i;
        }
    }
    table.waits(20);
    EXPECT_NEAR(static_cast<double>(table.coinsOfAll()), 40000, 3);
}
INSTANTIATE_TEST_SUITE_P(After, TexasMaster, testing::Values(3, 4, 5), [](auto& info) {
    return std::string(info.param == 3 ? "TheFlop" : info.param == 4 ? "TheTurn" : "TheRiver");
});

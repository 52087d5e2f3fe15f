/*
 * Checks PokerHand's evaluation against fixed tables and against strengthOf on random deals, then
 * checks how sharesOf divides a pot. The random test gives the same cards to both ways of counting
 * and compares each pair of players, then the order that sortShowdown makes. The pot test needs no
 * cards: it writes the value of a hand straight into the comparer.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <random>

#include "client/cards/PokerHand.h"
#include "client/core/GlobalVariables.h"
#include "tests/support/Counting.h"

// The game type is global and stays at TexasPoker after the call.
static std::vector<CardBrief> hand(const std::string& names) {
    GlobalVariables::gameType = GameType::TexasPoker;
    return cardsOf(names);
}

// Plain numbers can be compared with the tables below, where Jack is 11 and Ace 14.
static std::vector<int> numbers(const std::vector<Rank>& ranks) {
    std::vector<int> list;
    for (auto rank : ranks) list.push_back(static_cast<int>(rank));
    return list;
}

TEST(PokerHand, ValuesEachCategory) {
    // The total is a hundred for each step of category plus the deciding rank: two pairs of Nines
    // and Eights give 309. Pairs are listed apart from the remaining ranks, here only the Ace.
    struct Case {
        const char* cards;
        HandValue value;
        int total;
        std::vector<int> ranks, pairs;
    };
    // Ace to Five counts 5 in the total although the Ace still leads the ranks. Four cards are no
    // full hand and give 0 with empty lists.
    const Case cases[] = {
        {"Heart_Ten,Heart_Jack,Heart_Queen,Heart_King,Heart_Ace",
         HandValue::StraightFlush,
         914,
         {14, 13, 12, 11, 10},
         {}},
        {"Heart_Two,Club_Three,Club_Four,Club_Five,Club_Ace", HandValue::Straight, 505, {14, 5, 4, 3, 2}, {}},
        {"Club_Two,Club_Three,Club_Four,Club_Five,Club_Ace", HandValue::StraightFlush, 905, {14, 5, 4, 3, 2}, {}},
        {"Heart_Ace,Club_Eight,Club_Nine,Club_Ten,Club_Jack", HandValue::HighCard, 114, {14, 11, 10, 9, 8}, {}},
        {"Heart_Eight,Club_Eight,Club_Nine,Heart_Nine,Spade_Ace", HandValue::TwoPairs, 309, {14}, {9, 8}},
        {"Heart_Eight,Club_Eight,Spade_Eight,Heart_Nine,Spade_Nine", HandValue::FullHouse, 708, {}, {}},
        {"Heart_Eight,Club_Ace,Spade_Ace,Heart_Ace,Diamond_Ace", HandValue::FourOfAKind, 814, {8}, {}},
        {"Heart_Eight,Club_Ace,Spade_Ace,Heart_Ace", HandValue::HighCard, 0, {}, {}},
    };
    for (auto& c : cases) {
        auto cards = hand(c.cards);
        std::vector<Rank> ranks, pairs;
        // Starts at a value no case expects, so the 0 for four cards must really be written.
        int total = -1;
        EXPECT_EQ(PokerHand().EvaluateHand(cards, ranks, pairs, total), c.value) << c.cards;
        EXPECT_EQ(total, c.total) << c.cards;
        EXPECT_EQ(numbers(ranks), c.ranks) << c.cards;
        EXPECT_EQ(numbers(pairs), c.pairs) << c.cards;
    }
}

TEST(PokerHand, EstimatesShorterHands) {
    // The totals follow the scheme of full hands: a pair of Eights is 208, three Nines 409. An
    // empty hand is expected to give 108.
    const std::pair<const char*, int> cases[] = {{"Heart_Ace,Club_Eight", 114},
                                                 {"Heart_Eight,Club_Eight", 208},
                                                 {"Heart_King,Club_King,Heart_Queen,Club_Queen", 313},
                                                 {"Heart_Nine,Club_Nine,Spade_Nine,Club_Ace", 409},
                                                 {"", 108}};
    for (auto& [names, expected] : cases) {
        int total = 0;
        Rank highest;
        PokerHand().EvaluateHand(hand(names), total, highest, true);
        EXPECT_EQ(total, expected) << names;
    }
    int total = 0;
    Rank highest;  // the hidden card does not count yet
    // By that scheme a pair of Aces would be 214; 114 is Ace high, so one of the Aces is left out.
    PokerHand().EvaluateHand(hand("Heart_Ace,Club_Ace,Club_Nine"), total, highest, false);
    EXPECT_EQ(total, 114);
}

TEST(PokerHand, TheBestOfRandomHandsWins) {
    GlobalVariables::gameType = GameType::TexasPoker;
    // A fixed seed deals the same hands on each run with the same standard library.
    std::mt19937 chance(20);
    std::vector<CardBrief> deck;
    for (int i = 0; i < 52; ++i) deck.emplace_back(static_cast<CardInfoType>(i));
    int ties = 0;
    for (int round = 0; round < 600; ++round) {
        // Odd rounds deal five cards to each player, even rounds two each and five shared.
        const std::size_t own = round % 2 ? 5 : 2, community = round % 2 ? 0 : 5;
        // Few ranks make many equal categories and ties; no card is in two hands.
        std::vector<CardBrief> cards = deck;
        // Two rounds in three keep only Ten to Ace. These 20 cards are enough for the 15 that
        // three hands of five need.
        if (round % 3) std::erase_if(cards, [](auto& card) { return card.rank < Rank::Ten; });
        std::shuffle(cards.begin(), cards.end(), chance);
        std::vector<PokerHandComparer> hands;
        std::map<std::string, Strength> expected;
        for (int player = 0; player < 3; ++player) {
            // The shared cards lie at the front and the players' own follow: in an even round
            // player 2 starts at 5 + 2 * 2 = 9.
            const auto first =
                cards.begin() + static_cast<std::ptrdiff_t>(community + own * static_cast<std::size_t>(player));
            std::vector<CardBrief> held(first, first + static_cast<std::ptrdiff_t>(own));
            held.insert(held.end(), cards.begin(), cards.begin() + static_cast<std::ptrdiff_t>(community));
            const auto id = std::to_string(player);
            Hand names;
            for (auto& card : held) names.emplace_back(nameOf(card.cardInfoType));
            expected[id] = strengthOf(names);
            hands.push_back(PokerHand::CreatePokerHand(id, "", held));
        }
        // Each hand also meets itself, so IsWon must be false for equal hands.
        for (auto& a : hands)
            for (auto& b : hands) ASSERT_EQ(a.IsWon(b), expected[a.userID] > expected[b.userID]) << round;
        // Sorting moves the hands, which is why the expected strengths are looked up by user and
        // not by position.
        sortShowdown(hands);
        for (int place = 1; place < 3; ++place) {
            const auto &better = hands[place - 1], &worse = hands[place];
            ASSERT_GE(expected[better.userID], expected[worse.userID]) << round;
            if (expected[better.userID] != expected[worse.userID]) continue;
            ++ties;
            EXPECT_LT(better.userID, worse.userID);  // as they came
        }
    }
    // Makes sure that the check on the order of equal hands has really run. Three equal hands
    // count as two ties.
    EXPECT_GT(ties, 20);
}

// Hands from 1, the worst, upwards; 0 has folded.
TEST(Pot, IsSharedOutByWhatEachHasBet) {
    using Amounts = std::vector<std::int64_t>;
    // In each case the won and unmatched amounts add up to the pot. In the third, the best hand
    // bet 100 and takes 100 from all five, 500; the next takes 200 from four, 800; the last 400
    // goes to the third hand.
    const struct {
        std::int64_t pot;
        Amounts bets;
        std::vector<int> hands;
        Amounts won, unmatched;
    } cases[] = {
        {900, {300, 300, 300}, {1, 3, 2}, {0, 900, 0}, {0, 0, 0}},
        {17337, {6166, 11171}, {2, 1}, {12332, 0}, {0, 5005}},
        {1700, {100, 300, 500, 500, 300}, {4, 3, 2, 1, 0}, {500, 800, 400, 0, 0}, {0, 0, 0, 0, 0}},
        {901, {300, 301, 300}, {2, 2, 1}, {450, 450, 0}, {0, 1, 0}},
        {1000, {300, 300, 100}, {1, 1, 2}, {300, 300, 400}, {0, 0, 0}},  // 300 of somebody who has left
        {1000, {0, 0}, {1, 2}, {0, 1000}, {0, 0}},
        {4300, {100, 2100, 2100}, {1, 0, 0}, {300, 0, 0}, {0, 2000, 2000}},  // all in, and then the others folded
    };
    for (auto& c : cases) {
        // The bets point into this vector, so it gets its full size first and must not grow
        // afterwards.
        std::vector<PokerHandComparer> hands(c.hands.size());
        std::vector<PotBet> bets;
        for (std::size_t i = 0; i < hands.size(); ++i) {
            hands[i].totalHandVal = c.hands[i];
            bets.push_back({c.bets[i], c.hands[i] ? &hands[i] : nullptr});
        }
        Amounts won, unmatched;
        for (auto& share : sharesOf(c.pot, bets)) {
            won.push_back(share.won);
            unmatched.push_back(share.unmatched);
        }
        EXPECT_EQ(won, c.won) << testing::PrintToString(c.bets);
        EXPECT_EQ(unmatched, c.unmatched) << testing::PrintToString(c.bets);
    }
}

#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <random>
#include <set>

#include "client/cards/PokerHand.h"
#include "client/core/GlobalVariables.h"

static std::vector<CardBrief> hand(const std::string& names) {
    GlobalVariables::gameType = GameType::TexasPoker;
    return cardsOf(names);
}

static std::vector<int> numbers(const std::vector<Rank>& ranks) {
    std::vector<int> list;
    for (auto rank : ranks) list.push_back(static_cast<int>(rank));
    return list;
}

TEST(PokerHand, ValuesEachCategory) {
    struct Case {
        const char* cards;
        HandValue value;
        int total;
        std::vector<int> ranks, pairs;
    };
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
        int total = -1;
        EXPECT_EQ(PokerHand().EvaluateHand(cards, ranks, pairs, total), c.value) << c.cards;
        EXPECT_EQ(total, c.total) << c.cards;
        EXPECT_EQ(numbers(ranks), c.ranks) << c.cards;
        EXPECT_EQ(numbers(pairs), c.pairs) << c.cards;
    }
}

TEST(PokerHand, EstimatesShorterHands) {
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
    PokerHand().EvaluateHand(hand("Heart_Ace,Club_Ace,Club_Nine"), total, highest, false);
    EXPECT_EQ(total, 114);
}

// ---- a second way of ranking: the usual rules, written down as a list of numbers to compare

using Strength = std::vector<int>;

static Strength fiveCardStrength(const std::vector<CardBrief>& cards) {
    std::map<int, int> held;
    std::set<CardType> suits;
    for (auto& card : cards) {
        ++held[static_cast<int>(card.rank)];
        suits.insert(card.cardType);
    }
    std::vector<std::pair<int, int>> groups;  // size, rank
    for (auto [rank, count] : held) groups.emplace_back(count, rank);
    std::sort(groups.rbegin(), groups.rend());
    Strength order, shape;
    for (auto [count, rank] : groups) {
        shape.push_back(count);
        order.push_back(rank);
    }
    int straight = 0;
    for (int high = 14; high >= 5; --high) {
        bool all = true;
        for (int rank = high; rank > high - 5; --rank) all = all && held.contains(rank == 1 ? 14 : rank);
        if (all && !straight) straight = high;
    }
    const bool flush = suits.size() == 1;
    int category = 0;
    if (straight && flush)
        category = 8;
    else if (shape == Strength{4, 1})
        category = 7;
    else if (shape == Strength{3, 2})
        category = 6;
    else if (flush)
        category = 5;
    else if (straight)
        category = 4;
    else if (shape == Strength{3, 1, 1})
        category = 3;
    else if (shape == Strength{2, 2, 1})
        category = 2;
    else if (shape == Strength{2, 1, 1, 1})
        category = 1;
    if (straight) order = {straight};
    order.insert(order.begin(), category);
    return order;
}

static Strength strengthOf(const std::vector<CardBrief>& cards) {
    if (cards.size() == 5) return fiveCardStrength(cards);
    Strength best;
    for (std::size_t out = 0; out < cards.size(); ++out) {
        auto fewer = cards;
        fewer.erase(fewer.begin() + static_cast<std::ptrdiff_t>(out));
        best = std::max(best, strengthOf(fewer));
    }
    return best;
}

TEST(PokerHand, TheBestOfRandomHandsWins) {
    GlobalVariables::gameType = GameType::TexasPoker;
    std::mt19937 chance(20);
    std::vector<CardBrief> deck;
    for (int i = 0; i < 52; ++i) deck.emplace_back(static_cast<CardInfoType>(i));
    int ties = 0;
    for (int round = 0; round < 600; ++round) {
        const std::size_t own = round % 2 ? 5 : 2, community = round % 2 ? 0 : 5;
        // Few ranks make many equal categories and ties; no card is in two hands.
        std::vector<CardBrief> cards = deck;
        if (round % 3) std::erase_if(cards, [](auto& card) { return card.rank < Rank::Ten; });
        std::shuffle(cards.begin(), cards.end(), chance);
        std::vector<PokerHandComparer> hands;
        std::map<std::string, Strength> expected;
        for (int player = 0; player < 3; ++player) {
            const auto first =
                cards.begin() + static_cast<std::ptrdiff_t>(community + own * static_cast<std::size_t>(player));
            std::vector<CardBrief> held(first, first + static_cast<std::ptrdiff_t>(own));
            held.insert(held.end(), cards.begin(), cards.begin() + static_cast<std::ptrdiff_t>(community));
            const auto id = std::to_string(player);
            expected[id] = strengthOf(held);
            hands.push_back(PokerHand::CreatePokerHand(id, "", held));
        }
        for (auto& a : hands)
            for (auto& b : hands) ASSERT_EQ(a.IsWon(b), expected[a.userID] > expected[b.userID]) << round;
        sortShowdown(hands);
        for (int place = 1; place < 3; ++place) {
            const auto &better = hands[static_cast<std::size_t>(place - 1)],
                       &worse = hands[static_cast<std::size_t>(place)];
            ASSERT_GE(expected[better.userID], expected[worse.userID]) << round;
            if (expected[better.userID] != expected[worse.userID]) continue;
            ++ties;
            EXPECT_LT(better.userID, worse.userID);  // as they came
        }
    }
    EXPECT_GT(ties, 20);
}

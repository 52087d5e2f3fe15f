/*
 * Scores a hand by the rules of each game so that tests can hold the result against the client's.
 * countedScore picks the rule: the point games add up what worth gives for each card, while the
 * two poker games turn the names into cards and take the category and top rank from strengthOf. No
 * function changes anything outside itself, so calls may come in any order.
 */
#include "tests/cards/Counting.h"

#include <algorithm>
#include <map>
#include <set>

// Ace is one, and Ten and the pictures are ten.
static int worth(const std::string& name) {
    static const Hand words{"Ace", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine"};
    const auto word = name.substr(name.find('_') + 1);
    // A word that is not in the list is found at the end, index 9, and so counts ten: Seven gives
    // 6 + 1, King 9 + 1.
    return static_cast<int>(std::min<std::ptrdiff_t>(std::ranges::find(words, word) - words.begin(), 9)) + 1;
}

int lastDigit(const Hand& cards) {
    int sum = 0;
    for (auto& card : cards) sum += worth(card);
    return sum % 10;
}

// Three cards that make tens take nothing from the last digit.
static int buGyee(const Hand& cards) {
    for (std::size_t i = 0; i < cards.size(); ++i)
        for (std::size_t j = i + 1; j < cards.size(); ++j)
            for (std::size_t k = j + 1; k < cards.size(); ++k)
                if (lastDigit({cards[i], cards[j], cards[k]}) == 0) return lastDigit(cards);
    // This differs from 0, which is a real score: Three, Three and Four make ten and leave 0.
    return -1;
}

static int blackjack(const Hand& cards) {
    int plain = 0, aces = 0;
    for (auto& card : cards) {
        plain += worth(card);
        aces += worth(card) == 1;
    }
    if (cards.size() == 2 && aces == 2) return 99;
    // The Ace is eleven here: with a Five, 6 + 10 = 16.
    if (cards.size() == 2 && aces == 1) return plain == 11 ? 98 : plain + 10;
    if (cards.size() == 3 && aces > 0) {  // there an Ace is ten, but one of them may be one
        // Ace, Five, Five give 11 + 9 = 20. Ace, Ace, King give 12 + 18 = 30, and one Ace put back
        // to one makes 21.
        const int high = plain + 9 * aces;
        return high <= 21 ? high : high - 9;
    }
    if (plain > 21) return 0;
    // Five cards score 97 whatever their sum, so the check for more than 21 has to come first.
    return cards.size() == 5 ? 97 : plain;
}

static int poker(const Hand& cards) {
    std::string names;
    for (auto& card : cards) names += card + ",";
    const auto strength = strengthOf(cardsOf(names));
    // Needs five cards or more, as strengthOf gives an empty list for fewer. Tens and Nines with
    // an Ace are category 2 with top rank 10, so 310.
    return 100 * (strength[0] + 1) + strength[1];
}

int countedScore(GameType game, const Hand& cards) {
    switch (game) {
        case GameType::BuuGyi:
            return buGyee(cards);
        case GameType::Blackjack:
            return blackjack(cards);
        case GameType::Tamrel:
        case GameType::TexasPoker:
            return poker(cards);
        default:
            return lastDigit(cards);
    }
}

static Strength fiveCardStrength(const std::vector<CardBrief>& cards) {
    std::map<int, int> held;
    std::set<CardType> suits;
    for (auto& card : cards) {
        ++held[static_cast<int>(card.rank)];
        suits.insert(card.cardType);
    }
    std::vector<std::pair<int, int>> groups;  // size, rank
    for (auto [rank, count] : held) groups.emplace_back(count, rank);
    // Sorting through reverse iterators puts the largest group first, then the higher rank: 8 8 9
    // 9 Ace gives shape 2, 2, 1 and order 9, 8, 14.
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
    // Only the top card counts in a straight. Keeping all ranks would let the Ace of Ace to Five,
    // a 14, lift it above higher straights.
    if (straight) order = {straight};
    order.insert(order.begin(), category);
    return order;
}

// Leaves out each card in turn until five remain and keeps the greatest list, compared from the
// category onwards. Fewer than five cards end in an empty list, which is below all others.
Strength strengthOf(const std::vector<CardBrief>& cards) {
    if (cards.size() == 5) return fiveCardStrength(cards);
    Strength best;
    for (std::size_t out = 0; out < cards.size(); ++out) {
        auto fewer = cards;
        fewer.erase(fewer.begin() + static_cast<std::ptrdiff_t>(out));
        best = std::max(best, strengthOf(fewer));
    }
    return best;
}

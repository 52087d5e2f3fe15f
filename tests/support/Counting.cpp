/*
 * Works out the worth of hands from the cards' names, such as "Heart_Ten", for each game.
 * countedScore chooses the rule by game, strengthOf ranks poker hands and wonOfDealer settles a
 * player's hand against the dealer's. All of them rest on rankOf, suitOf and worth, which split
 * the name at its underscore.
 */
#include "tests/support/Counting.h"

#include <algorithm>
#include <map>
#include <set>

// A word that is not in the list gives the list's size, so an unknown rank would come out as 15.
static std::ptrdiff_t placeIn(const Hand& words, const std::string& word) {
    return std::ranges::find(words, word) - words.begin();
}
// Two is 2, the Ace 14.
static int rankOf(const std::string& name) {
    static const Hand words{"Two",  "Three", "Four", "Five",  "Six",  "Seven", "Eight",
                            "Nine", "Ten",   "Jack", "Queen", "King", "Ace"};
    return static_cast<int>(placeIn(words, name.substr(name.find('_') + 1))) + 2;
}
static int suitOf(const std::string& name) {
    return static_cast<int>(placeIn({"Club", "Diamond", "Heart", "Spade"}, name.substr(0, name.find('_'))));
}

// Ace is one, and Ten and the pictures are ten.
static int worth(const std::string& name) {
    const int rank = rankOf(name);
    return rank == 14 ? 1 : std::min(rank, 10);
}

int lastDigit(const Hand& cards) {
    int sum = 0;
    for (auto& card : cards) sum += worth(card);
    return sum % 10;
}

// Three cards that make tens take nothing from the last digit.
static int buGyee(const Hand& cards) {
    // The three add up to a full ten, so the digit of the whole hand is that of the rest: King,
    // Four, Six, Nine and Eight make 37, and Nine and Eight 17, both 7. Without such three it is
    // -1.
    for (std::size_t i = 0; i < cards.size(); ++i)
        for (std::size_t j = i + 1; j < cards.size(); ++j)
            for (std::size_t k = j + 1; k < cards.size(); ++k)
                if (lastDigit({cards[i], cards[j], cards[k]}) == 0) return lastDigit(cards);
    return -1;
}

// Special hands score above any sum: 99 for two Aces, 98 for an Ace with a ten, 97 for five cards
// within 21. More than 21 is 0.
static int blackjack(const Hand& cards) {
    int plain = 0, aces = 0;
    for (auto& card : cards) {
        plain += worth(card);
        aces += worth(card) == 1;
    }
    if (cards.size() == 2 && aces == 2) return 99;
    if (cards.size() == 2 && aces == 1) return plain == 11 ? 98 : plain + 10;
    if (cards.size() == 3 && aces > 0) {  // there an Ace is ten, but one of them may be one
        // plain has each Ace as one, so nine more makes it ten. Ace, Ace and Five: 7 + 18 = 25 is
        // too much, so one Ace falls back to one and 16 remains.
        const int high = plain + 9 * aces;
        return high <= 21 ? high : high - 9;
    }
    if (plain > 21) return 0;
    return cards.size() == 5 ? 97 : plain;
}

// Needs five cards or more, as strengthOf gives an empty list for fewer. A pair of Kings is 100 *
// 2 + 13 = 213; the other cards do not count here.
static int poker(const Hand& cards) {
    const auto strength = strengthOf(cards);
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

static Strength fiveCardStrength(const Hand& cards) {
    std::map<int, int> held;
    std::set<int> suits;
    for (auto& card : cards) {
        ++held[rankOf(card)];
        suits.insert(suitOf(card));
    }
    std::vector<std::pair<int, int>> groups;  // size, rank
    for (auto [rank, count] : held) groups.emplace_back(count, rank);
    // Largest group first, then the higher rank: Nines and Fours with a King give the shape 2, 2,
    // 1 and the order 9, 4, 13.
    std::sort(groups.rbegin(), groups.rend());
    Strength order, shape;
    for (auto [count, rank] : groups) {
        shape.push_back(count);
        order.push_back(rank);
    }
    int straight = 0;
    for (int high = 14; high >= 5; --high) {
        bool all = true;
        // Rank 1 is looked up as the Ace, which allows Five, Four, Three, Two, Ace.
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
    // Only the top card tells straights apart, and in the lowest one that is the Five and not the
    // Ace.
    if (straight) order = {straight};
    order.insert(order.begin(), category);
    return order;
}

// Leaves out each card in turn until five remain, so seven cards go through six. Strengths compare
// from the front: the category first, then the ranks.
Strength strengthOf(const Hand& cards) {
    if (cards.size() < 6) return cards.size() == 5 ? fiveCardStrength(cards) : Strength{};
    Strength best;
    for (std::size_t out = 0; out < cards.size(); ++out) {
        auto fewer = cards;
        fewer.erase(fewer.begin() + static_cast<std::ptrdiff_t>(out));
        best = std::max(best, strengthOf(fewer));
    }
    return best;
}

// Gives the multiple of the stake, above zero when the player wins and below when the dealer does.
// The winner's own hand sets it: Three and Five of Hearts win 2.
int wonOfDealer(const Hand& player, const Hand& dealer) {
    struct Held {
        explicit Held(const Hand& cards) : count(cards.size()), digit(lastDigit(cards)) {
            std::set<int> ranks, suits;
            for (auto& card : cards) {
                ranks.insert(rankOf(card));
                suits.insert(suitOf(card));
                highest = std::max(highest, {rankOf(card), suitOf(card)});
            }
            bThree = count == 3 && ranks.size() == 1;
            // Three of one rank count five times, cards of a single suit as many times as there
            // are cards, others once.
            multiple = bThree ? 5 : suits.size() == 1 ? static_cast<int>(count) : 1;
            bNatural = count == 2 && digit >= 8;
        }
        std::size_t count;
        int digit, multiple;
        bool bThree, bNatural;
        std::pair<int, int> highest;
    };
    const Held his(player), theirs(dealer);
    const auto wins = [&] {
        // Against the dealer's three of a kind only a natural or three of at least the same rank
        // wins.
        if (theirs.bThree) return his.bNatural || (his.bThree && his.highest.first >= theirs.highest.first);
        if (his.bThree) return true;
        if (his.bNatural != theirs.bNatural) return his.bNatural;
        if (his.digit != theirs.digit) return his.digit > theirs.digit;
        // With equal digits the hand of fewer cards wins, and after that the highest card, by rank
        // and then by suit.
        if (his.count != theirs.count) return his.count < theirs.count;
        return his.highest > theirs.highest;
    };
    return wins() ? his.multiple : -theirs.multiple;
}

/*
 * Values poker hands and divides a pot by them. The five-card EvaluateHand yields a total and the
 * ranks that break ties; bestOf tries it on each choice of five cards, and EvaluatePokerHands and
 * CreatePokerHand build on bestOf. The resulting PokerHandComparer is ordered by IsWon, on which
 * sortShowdown and sharesOf rely. An evaluator keeps fullHousePair and ranklist from one five-card
 * evaluation until the next, so they have to be read in between.
 */
#include "client/cards/PokerHand.h"

#include <algorithm>
#include <array>
#include <set>
#include <tuple>

#include "engine/scene/client.h"

// What a hand is compared by, the most important first. A missing rank counts as the lowest.
static auto strength(const PokerHandComparer& hand) {
    // Compared from left to right, lists element by element: two hands with a pair of Kings both
    // total 213, and kickers Ace, Nine, Four then beat Ace, Eight, Seven.
    return std::tie(hand.totalHandVal, hand.twoPairsRankOrder, hand.rankOrders, hand.fullHousePair);
}

bool PokerHandComparer::IsWon(const PokerHandComparer& y) const { return strength(*this) > strength(y); }

void sortShowdown(std::vector<PokerHandComparer>& hands) {
    // For a tie IsWon is false both ways, which is the strict order that the sort requires.
    std::ranges::stable_sort(hands, [](auto& a, auto& b) { return a.IsWon(b); });
}

// The pot lies in layers, each as high as a bet on a hand that is shown. The best hand that reaches a layer wins it.
// What lies above them all, or is matched by nobody, goes back.
std::vector<PotShare> sharesOf(std::int64_t pot, std::vector<PotBet> bets) {
    // With bets of 50, 200 and 200, all hands shown, a pot of 450 has a layer of 150 that all
    // three can win and one of 300 for the two higher bets.
    std::vector<PotShare> shares(bets.size());
    auto rest = pot;
    std::int64_t shown = 0;
    for (auto& bet : bets) {
        rest -= bet.amount;
        if (bet.hand) shown = std::max(shown, bet.amount);
    }
    // This extra entry has no hand and no share: it adds to the layers but cannot win one.
    bets.push_back({std::max<std::int64_t>(rest, 0)});  // of those of whom nothing is known any more

    auto sorted = bets;
    std::ranges::sort(sorted, std::greater(), &PotBet::amount);
    // Bets of 200 and 100 with hands and 50 folded give a matched height of 100, so the first gets
    // 100 back and 250 is played for.
    const auto matched = sorted.size() > 1 ? std::min(sorted[1].amount, shown) : 0;
    for (std::size_t i = 0; i < shares.size(); ++i) {
        pot -= shares[i].unmatched = std::clamp<std::int64_t>(bets[i].amount - matched, 0, pot);
        bets[i].amount = std::min(bets[i].amount, matched);
    }

    std::set<std::int64_t> heights;
    for (auto& bet : bets)
        if (bet.hand) heights.insert(bet.amount);
    for (std::int64_t below = 0; auto height : heights) {
        std::int64_t layer = 0;
        std::vector<std::size_t> best;
        for (std::size_t i = 0; i < bets.size(); ++i) {
            // Folded bets pay in too. In the layer from 50 to 200, a bet of 120 adds 120 - 50 = 70
            // and one of 30 adds nothing.
            layer += std::min(bets[i].amount, height) - std::min(bets[i].amount, below);
            if (!bets[i].hand || bets[i].amount < height) continue;
            // A better hand empties the list and an equal one joins it. After the loop the list
            // cannot be empty, as the height itself comes from a bet with a hand.
            if (!best.empty() && bets[i].hand->IsWon(*bets[best[0]].hand)) best.clear();
            if (best.empty() || !bets[best[0]].hand->IsWon(*bets[i].hand)) best.push_back(i);
        }
        if (height == *heights.rbegin() || layer > pot) layer = pot;  // with what nobody else can win
        pot -= layer;
        const auto part = layer / std::ssize(best);
        for (auto i : best) shares[i].won += part;
        // What does not divide evenly goes to the first winner: 100 among three is 33 each and 1
        // more for him.
        shares[best[0]].won += layer - part * std::ssize(best);
        below = height;
    }
    return shares;
}

static bool straight(const std::vector<CardBrief>& sorted, Rank& high) {
    // The ranks must be sorted and all different; only then does a span of 4 mean that there is no
    // gap.
    const auto distance = static_cast<int>(sorted[4].rank) - static_cast<int>(sorted[0].rank);
    if (distance == 4) return high = sorted[4].rank, true;
    // Two to Five with an Ace counts as Five high, so it totals 505 and loses to a straight up to
    // Six with 506.
    const bool aceLow = sorted[4].rank == Rank::Ace && sorted[3].rank == Rank::Five;
    if (aceLow) high = Rank::Five;
    return aceLow;
}

HandValue PokerHand::EvaluateHand(std::vector<CardBrief>& cards, std::vector<Rank>& ranksOrder,
                                  std::vector<Rank>& twoPairsRankOrder, int& handVal) {
    ranklist.clear();
    ranksOrder.clear();
    twoPairsRankOrder.clear();
    fullHousePair = {};
    handVal = 0;
    std::ranges::stable_sort(cards, {}, &CardBrief::rank);
    if (cards.size() != 5) return HandValue::HighCard;

    for (auto& card : cards) {
        if (ranklist.empty() || ranklist.back().rank != card.rank) ranklist.push_back({card.rank, 0});
        ++ranklist.back().count;
    }
    auto groups = ranklist;  // the largest first, of equal size the highest
    // Two Kings and three Sevens put the Sevens first, so the hand totals 707 and the King becomes
    // fullHousePair.
    std::ranges::sort(groups, std::greater(), [](auto& g) { return std::pair(g.count, g.rank); });
    for (auto& g : groups)
        if (g.count == 1) ranksOrder.push_back(g.rank);

    auto high = groups[0].rank;
    // Takes high by reference, so the Five that straight may set still gets into the total.
    const auto valued = [&](HandValue category) {
        handVal = static_cast<int>(category) + static_cast<int>(high);
        return category;
    };
    switch (groups.size()) {
        case 2:
            if (groups[0].count == 4) return valued(HandValue::FourOfAKind);
            fullHousePair = groups[1].rank;
            return valued(HandValue::FullHouse);
        case 3:
            if (groups[0].count == 3) return valued(HandValue::ThreeOfAKind);
            twoPairsRankOrder = {groups[0].rank, groups[1].rank};
            return valued(HandValue::TwoPairs);
        case 4:
            return valued(HandValue::Pair);
    }
    const bool flush = std::ranges::all_of(cards, [&](auto& card) { return card.suit == cards[0].suit; });
    if (straight(cards, high)) return valued(flush ? HandValue::StraightFlush : HandValue::Straight);
    return valued(flush ? HandValue::Flush : HandValue::HighCard);
}

static PokerHandComparer bestOf(PokerHand& evaluator, const std::vector<CardBrief>& cards,
                                std::vector<CardBrief>& bestCards) {
    PokerHandComparer best;
    bestCards.clear();
    if (cards.size() < 5 || cards.size() > 7) return best;
    std::vector<bool> taken(cards.size());
    std::fill_n(taken.begin(), 5, true);
    // The flags start as their highest permutation, so stepping down passes through each choice
    // once: 21 for seven cards, 6 for six.
    do {
        std::vector<CardBrief> five;
        for (std::size_t i = 0; i < cards.size(); ++i)
            if (taken[i]) five.push_back(cards[i]);
        PokerHandComparer hand;
        hand.handValue = evaluator.EvaluateHand(five, hand.rankOrders, hand.twoPairsRankOrder, hand.totalHandVal);
        hand.fullHousePair = evaluator.fullHousePair;
        if (!bestCards.empty() && !hand.IsWon(best)) continue;
        best = std::move(hand);
        bestCards = std::move(five);
    } while (std::prev_permutation(taken.begin(), taken.end()));
    return best;
}

HandValue PokerHand::EvaluatePokerHands(std::vector<CardBrief> cards, std::vector<CardBrief>& bestCards,
                                        std::vector<Rank>& ranksOrder, std::vector<Rank>& twoPairsRankOrder,
                                        int& handVal) {
    const auto best = bestOf(*this, cards, bestCards);
    ranksOrder = best.rankOrders;
    twoPairsRankOrder = best.twoPairsRankOrder;
    handVal = best.totalHandVal;
    // The evaluator still holds the value of the last choice tried, which need not be the best
    // one.
    fullHousePair = best.fullHousePair;
    if (cards.size() != 5) client().log("Max Hand Val : " + std::to_string(handVal));
    return best.handValue;
}

// Counts cards by points and looks for groups only, not for straights, flushes or full houses. A
// hidden first card followed by two Nines gives Pair and 209; no cards at all give HighCard and
// 108.
HandValue PokerHand::EvaluateHand(const std::vector<CardBrief>& cards, int& handVal, Rank& highestRank,
                                  bool bFinal) const {
    std::array<int, 14> held{};  // by points, the Ace 1
    for (std::size_t i = bFinal ? 0 : 1; i < cards.size(); ++i)
        if (cards[i].points >= 0 && cards[i].points <= 13) ++held[cards[i].points];

    const auto rankOf = [](int points) { return points == 1 ? Rank::Ace : static_cast<Rank>(points); };
    auto high = Rank::Eight;  // the lowest of a Tamrel deck
    int largest = 0, pairs = 0;
    for (int points = 0; points <= 13; ++points) {
        const int count = held[points];
        if (count > 0) high = std::max(high, rankOf(points));
        if (count == 2) ++pairs;
        if (count > held[largest]) largest = points;
    }
    auto category = HandValue::HighCard;
    highestRank = high;
    if (pairs == 2) {
        category = HandValue::TwoPairs;
    } else if (const int count = held[largest]; count >= 2) {
        category = count == 2 ? HandValue::Pair : count == 3 ? HandValue::ThreeOfAKind : HandValue::FourOfAKind;
        highestRank = rankOf(largest);
    }
    handVal = static_cast<int>(category) + static_cast<int>(highestRank);
    return category;
}

PokerHandComparer PokerHand::CreatePokerHand(const std::string& strUserID, const std::string& playerID,
                                             std::vector<CardBrief> cards) {
    PokerHand evaluator;
    std::vector<CardBrief> bestCards;
    auto hand = bestOf(evaluator, cards, bestCards);
    hand.userID = strUserID;
    hand.playerID = playerID;
    return hand;
}

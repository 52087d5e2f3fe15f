#pragma once
#include <string>
#include <vector>

#include "client/cards/CardBrief.h"

// A hand's total is its category plus a rank: a pair of Kings is 213.
enum class HandValue {
    HighCard = 100,
    Pair = 200,
    TwoPairs = 300,
    ThreeOfAKind = 400,
    Straight = 500,
    Flush = 600,
    FullHouse = 700,
    FourOfAKind = 800,
    StraightFlush = 900,
};
NAMES(HandValue, HighCard, Pair, TwoPairs, ThreeOfAKind, Straight, Flush, FullHouse, FourOfAKind, StraightFlush)

// One valued hand of a showdown.
struct PokerHandComparer {
    std::string userID, playerID;
    int totalHandVal = 0;
    HandValue handValue = HandValue::HighCard;
    std::vector<Rank> rankOrders;         // the cards outside any group, highest first
    std::vector<Rank> twoPairsRankOrder;  // of two pairs, the higher one first
    Rank fullHousePair{};                 // decides last, between full houses of one rank

    bool IsWon(const PokerHandComparer& y) const;  // a tie is won by nobody
};

// Values hands. It looks at ranks, suits and points only, and sorts the cards it is given, lowest rank first.
class PokerHand {
public:
    struct RankCounter {
        Rank rank = Rank::Two;
        int count = 0;
    };
    std::vector<RankCounter> ranklist;  // of the last exact evaluation, in ascending order
    Rank fullHousePair{};               // of the last hand that was a full house

    // Exactly five cards; any other number is worth 0.
    HandValue EvaluateHand(std::vector<CardBrief>& cards, std::vector<Rank>& ranksOrder,
                           std::vector<Rank>& twoPairsRankOrder, int& handVal);
    // The best five of five to seven.
    HandValue EvaluatePokerHands(std::vector<CardBrief> cards, std::vector<CardBrief>& bestCards,
                                 std::vector<Rank>& ranksOrder, std::vector<Rank>& twoPairsRankOrder, int& handVal);
    // What fewer than five cards promise. Until `bFinal` the first one stays hidden and does not count.
    HandValue EvaluateHand(const std::vector<CardBrief>& cards, int& handVal, Rank& highestRank, bool bFinal) const;

    static PokerHandComparer CreatePokerHand(const std::string& strUserID, const std::string& playerID,
                                             std::vector<CardBrief> cards);
};

// Best first; hands that tie keep their order.
void sortShowdown(std::vector<PokerHandComparer>&);

// What somebody has put into a pot. Whoever has folded shows no hand.
struct PotBet {
    std::int64_t amount = 0;
    const PokerHandComparer* hand = nullptr;
};
struct PotShare {
    std::int64_t won = 0;
    std::int64_t unmatched = 0;  // of his own bet
};
// What each of them gets. Nobody wins more of another than he has bet himself, and equal hands share.
std::vector<PotShare> sharesOf(std::int64_t pot, std::vector<PotBet> bets);

// The label of a Texas poker hand, and the small tests of a row of cards.
#include <algorithm>
#include <array>

#include "client/cards/AvaterCard.h"
#include "client/cards/straight.h"
#include "client/core/OV_Utility.h"
#include "client/rooms/PhotonEnums.h"

using enum TexasPointType;

// The member of a block of thirteen, from Two to Ace, for a card of these points.
static TexasPointType inBlock(TexasPointType two, int points) {
    // The Ace counts 1 but closes the block: 2 gives offset 0, 13 gives 11 and 1 gives 12. This
    // holds only while the thirteen members of a block stay consecutive, and callers must pass 1
    // to 13.
    return static_cast<TexasPointType>(static_cast<int>(two) + (points == 1 ? 12 : points - 2));
}

// How often each value occurs: [1] are the Aces.
static std::array<int, 14> countPoints(const std::vector<CardBrief>& cards) {
    // An empty slot has -1 points and would index before the array, so the range test below leaves
    // it out.
    std::array<int, 14> counts{};
    for (auto& card : cards)
        if (card.points >= 0 && card.points < 14) ++counts[card.points];
    return counts;
}

// The highest value that occurs this often, the Ace above all; 0 when none does.
static int highestOf(const std::array<int, 14>& counts, int count) {
    // The Ace is asked first because it sits at index 1, below the Two, and the downward loop
    // would otherwise rank it last.
    if (counts[1] == count) return 1;
    for (int points = 13; points > 1; --points)
        if (counts[points] == count) return points;
    return 0;
}

// The tests run from the strongest group to the weakest and the first match wins. For 9 9 9 4 4 K
// 2 there is one three and one pair, so the full house line answers with the nines before the pair
// and three lines are reached. With three pairs, the label names the highest one.
static TexasPointType groupLabel(const std::array<int, 14>& counts) {
    const auto pairs = std::ranges::count(counts, 2), threes = std::ranges::count(counts, 3);
    if (const int four = highestOf(counts, 4)) return inBlock(FourKind02, four);
    // Two threes among seven cards also make a full house, named after the higher one; the second
    // test keeps two plain pairs out.
    if (threes + pairs > 1 && threes > 0) return inBlock(FullHouse02, highestOf(counts, 3));
    if (pairs > 1) return inBlock(TwoPairs02, highestOf(counts, 2));
    if (threes > 0) return inBlock(ThreeKind02, highestOf(counts, 3));
    if (pairs > 0) return inBlock(OnePair02, highestOf(counts, 2));
    const int high = highestOf(counts, 1);
    // By now no value occurs twice or more, so 0 means that there was no card with a value, and
    // the lowest label stands in.
    return high ? inBlock(HighCard02, high) : HighCard02;
}

// Builds the label in rising strength: groups first, then a flush over them, then a sequence over
// both. Five cards of one suit, or five in sequence, have five different values, so seven cards
// from one pack cannot hold a full house or four of a kind beside them, and the overwriting hides
// nothing stronger.
int AvaterCard::CalculateScoresTexasPoker(bool) {
    auto held = HeldCards();
    const auto community = CommunityCards();
    held.insert(held.end(), community.begin(), community.end());
    const auto counts = countPoints(held);

    // The last group besides the first, in the order of the values, the Aces first.
    pointTypeTemp = None;
    bool first = true;
    // The first group found is skipped and each later one overwrites the previous. With pairs of
    // 1, 5 and 9 the Aces are skipped, 5 is written and 9 replaces it.
    for (int points = 1; points < 14; ++points) {
        const int count = counts[points];
        // Single cards and fours do not count as groups here, while a three is written with a
        // label of the pair block.
        if (count != 2 && count != 3) continue;
        if (!first) pointTypeTemp = inBlock(OnePair02, points);
        first = false;
    }

    auto label = groupLabel(counts);
    for (int suit = 0; suit < 4; ++suit) {
        const auto ofSuit = [&](auto& card) { return static_cast<int>(card.cardType) == suit; };
        if (std::ranges::count_if(held, ofSuit) < 5) continue;
        // The four flush labels must follow the order of CardType: Heart is 2, so it becomes
        // FlushClub + 2. Only one suit can reach five among seven cards.
        label = static_cast<TexasPointType>(static_cast<int>(FlushClub) + suit);
        flushRank = label;
    }
    // Taken now, because the sequence below replaces the label and needs to know whether it was a
    // flush.
    const bool flush = label >= FlushClub && label <= FlushSpade;

    // These pointers lead into held, which must not grow or be moved until the label is settled.
    std::vector<const CardBrief*> cards;
    for (auto& card : held) cards.push_back(&card);
    const CardBrief* high = nullptr;
    if (OV_Utility::IsSequential(cards, high)) {
        // A sequence reported without a high card takes one of the two royal labels; otherwise the
        // points of the high card choose the member of the block.
        if (high)
            label = inBlock(flush ? StraightFlush02 : Straight02, high->points);
        else
            label = flush ? RoyalFlush : StraightRoyal;
    }

    // The texts are taken while held still owns its cards, since the call below moves them away.
    // PublishBestFive then replaces the text of any key that its best five share with these.
    auto published = CardTexts(held);
    published[PlayerKey::Scores] = static_cast<std::int32_t>(label);
    published[PlayerKey::TempScores] = static_cast<std::int32_t>(pointTypeTemp);
    PublishBestFive(std::move(held), published);
    Publish(published);
    return static_cast<int>(label);
}

// What the showdown orders the hands by. Of the two hidden cards alone nobody learns anything.
void AvaterCard::PublishBestFive(std::vector<CardBrief> held, Properties& published) {
    std::vector<CardBrief> best;
    std::vector<Rank> ranks, pairs;
    int total = 0;
    auto value = HandValue::HighCard;
    // With fewer than five cards the evaluator is not called, and a total of 0 and HighCard are
    // published in place of earlier values.
    if (held.size() >= 5) value = PokerHand().EvaluatePokerHands(held, best, ranks, pairs, total);
    if (!best.empty())
        for (auto& [key, text] : CardTexts(best)) published[key] = text;  // the winner is shown with these
    published[PlayerKey::EstimatedScores] = total;
    published[PlayerKey::HandValue] = nameOf(value);
}

// ---- tests of a row

static auto counted(const std::vector<Card*>& cards, int count) {
    // Gives the number of different values that occur exactly this often, not the number of cards.
    // Each pointer is followed, so none may be null.
    std::vector<CardBrief> briefs;
    for (auto* card : cards) briefs.push_back(*card);
    return std::ranges::count(countPoints(briefs), count);
}

bool AvaterCard::isStraight(const std::vector<Card*>& cards, Card*& highestCard) {
    return OV_Utility::IsSequential(cards, highestCard);
}
// Exactly one value may occur twice: 7 7 K K gives 2 and fails.
bool AvaterCard::hasPair(const std::vector<Card*>& cards) { return counted(cards, 2) == 1; }
bool AvaterCard::isPair(const std::vector<Card*>& cards) { return !hasThreeOfKind(cards) && hasPair(cards); }
bool AvaterCard::isTwoPair(const std::vector<Card*>& cards) {
    return counted(cards, 2) + counted(cards, 3) + counted(cards, 4) == 2;
}
bool AvaterCard::hasThreeOfKind(const std::vector<Card*>& cards) { return counted(cards, 3) > 0; }
bool AvaterCard::isThreeOfKind(const std::vector<Card*>& cards) { return hasThreeOfKind(cards) && !hasPair(cards); }
bool AvaterCard::isFourOfKind(const std::vector<Card*>& cards) { return counted(cards, 4) > 0; }
bool AvaterCard::isFullHouse(const std::vector<Card*>& cards) { return hasPair(cards) && hasThreeOfKind(cards); }
bool AvaterCard::isFlush(const std::vector<Card*>& cards) {
    return cards.size() == 7 &&
           std::ranges::all_of(cards, [&](auto* card) { return card->cardType == cards[0]->cardType; });
}
bool AvaterCard::hasStraightFlush(const std::vector<Card*>& cards, Card*& highestCard) {
    return isFlush(cards) && isStraight(cards, highestCard);
}
bool AvaterCard::isStraightFlush(const std::vector<Card*>& cards, Card*& highestCard) {
    // Both calls receive the same highestCard, so whatever the sequence test writes there reaches
    // the caller.
    return hasStraightFlush(cards, highestCard) && !isRoyalFlush(cards, highestCard);
}
bool AvaterCard::isRoyalFlush(const std::vector<Card*>& cards, Card*& highestCard) {
    // The minimum of an empty row is undefined, so emptiness has to be tested first.
    const bool high = !cards.empty() && std::ranges::min(cards, {}, &Card::points)->points == 10;
    return high && hasStraightFlush(cards, highestCard);
}

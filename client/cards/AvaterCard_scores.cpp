// What a hand is worth in each game. Texas poker has a file of its own.
#include <algorithm>

#include "client/cards/AvaterCardManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/Avater.h"

// Adds the points as they are. Games that cap a card at 10 do so in their own loops.
static int sumOf(const std::vector<CardBrief>& cards) {
    int sum = 0;
    for (auto& card : cards) sum += card.points;
    return sum;
}

// Three cards that make 10, 20 or 30: the first such three, in the order of the row.
template <class Held>
static std::vector<Held*> tenTriple(const std::vector<Held*>& cards) {
    const auto n = cards.size();
    // Each index starts behind the one before, so no three is tried twice and five cards need at
    // most ten tries. With fewer than three cards the inner loop never runs and the result is
    // empty.
    for (std::size_t i = 0; i < n; ++i)
        for (std::size_t j = i + 1; j < n; ++j)
            for (std::size_t k = j + 1; k < n; ++k)
                if ((cards[i]->points + cards[j]->points + cards[k]->points) % 10 == 0)
                    return {cards[i], cards[j], cards[k]};
    return {};
}

int AvaterCardManager::CalculateBuuGyeeScores(const std::string& strCardInfos) {
    // Has to outlive the pointers below, which point into this list.
    auto held = cardsOf(strCardInfos);
    std::vector<CardBrief*> cards;
    for (auto& card : held) cards.push_back(&card);
    // Summing all the cards is enough, since the three add a multiple of ten: 4, 6, 10, 7 and 8
    // make 35 and so 5, just as 7 and 8 alone make 15 and so 5.
    return tenTriple(cards).empty() ? -1 : sumOf(held) % 10;
}
int AvaterCardManager::CalculateKoeMeeScores(const std::string& strCardInfos) {
    return sumOf(cardsOf(strCardInfos)) % 10;
}

// The two that count lie lower; a hand without a ten is dark.
void AvaterCard::ShowTen() {
    // Both lists point to the same cards of the row, so a card is found in the triple by its
    // address.
    const auto held = presentCards(), triple = tenTriple(held);
    for (auto* card : held) {
        auto& place = card->object().rect;
        if (triple.empty())
            card->ShowBlack();
        else if (!std::ranges::count(triple, card))
            card->object().tweenPosition({place.position.x, -place.size.y / 6}, 0.5f).ease(Ease::outQuart);
    }
}

int AvaterCard::CalculateScoresforBuuGyee() {
    // Taken before any card is hidden, so the published hand does not depend on what hiding does
    // to the row.
    auto published = CardTexts(HeldCards());
    const auto triple = tenTriple(presentCards());
    if (triple.empty()) {
        // Lies below the scores 0 to 9 of hands with a ten, and is what CalculateBuuGyeeScores
        // returns for such a hand too.
        published[PlayerKey::Scores] = -1;
        Publish(published);
        return sumOf(HeldCards());
    }
    for (auto* card : triple) card->Hide(false);
    // The three add up to a multiple of ten, so the last digit is the same whether or not they are
    // still counted here.
    const int scores = sumOf(HeldCards()) % 10;
    if (myAvater) myAvater->ShowScores(scores, false);
    if (isLocal()) client().log("Current scores : " + std::to_string(scores));
    published[PlayerKey::Scores] = scores;
    Publish(published);
    return scores;
}

int AvaterCard::CalculateScoresforKoeMee() {
    const auto held = HeldCards();
    // An unfinished hand gives 0 and leaves the published score and the label at the seat as they
    // were.
    if (held.size() < 3) return 0;
    const int scores = sumOf(held) % 10;
    if (myAvater) myAvater->ShowScores(scores, false);
    auto published = CardTexts(held);
    published[PlayerKey::Scores] = scores;
    Publish(published);
    return scores;
}

int AvaterCard::CalculateScoresforTamrel(bool bFinal, HandValue& curHandVal) {
    auto held = cardsOf(PlayerCards(rooms().me()));
    // Built before the first card is taken out below, so the whole hand is published even while
    // the score leaves that card out.
    auto published = CardTexts(held);
    // Five cards count as final even if the caller says otherwise. This also keeps the first card
    // in, so that the branch for five is reached.
    bFinal = bFinal || held.size() > 4;
    if (!bFinal && !held.empty()) held.erase(held.begin());  // the card that is dealt face down

    PokerHand evaluator;
    int total = 0, estimated = 0;
    auto highest = Rank::Two;
    if (held.size() == 5) {
        std::vector<Rank> ranks, pairs;
        curHandVal = evaluator.EvaluateHand(held, ranks, pairs, total);
        estimated = total;
        if (!ranks.empty()) highest = ranks.front();
    } else {
        // The same cards are weighed twice: with the caller's bFinal for the estimate and the kind
        // of hand, then as final for the total. With five cards one run serves for both.
        curHandVal = evaluator.EvaluateHand(held, estimated, highest, bFinal);
        evaluator.EvaluateHand(held, total, highest, true);
    }
    if (!myPlayer) return total;
    published[PlayerKey::Scores] = total;
    published[PlayerKey::EstimatedScores] = estimated;
    // Published as text. GetFinalScoresString shows it as the label, and CalculateWinnersTamrel
    // reads it back.
    published[PlayerKey::HandValue] = nameOf(curHandVal);
    published[PlayerKey::HighestRanks] = static_cast<std::int32_t>(highest);
    rooms().write(myPlayer, published);
    return total;
}

// How many cards are like the first one in one respect.
template <class T>
static std::size_t likeTheFirst(const std::vector<CardBrief>& cards, T CardBrief::*respect) {
    return static_cast<std::size_t>(
        std::ranges::count_if(cards, [&](auto& card) { return card.*respect == cards.front().*respect; }));
}

// A row that has been put away leaves the score of its hand as it was.
int AvaterCard::PublishedScores() const { return PlayerKey::Scores(myPlayer); }

int AvaterCard::CalculateScoresforShanKoeMee() {
    if (!myPlayer) return -1;
    const auto held = HeldCards();
    // A count over no cards would publish 0 over the real score.
    if (held.empty()) return PublishedScores();
    const auto count = held.size();
    int multiple = 1, sum = 0;
    // Hands of other sizes keep a multiple of 1, even when their suits match.
    if ((count == 2 || count == 3) && likeTheFirst(held, &CardBrief::cardType) == count)
        multiple = static_cast<int>(count);
    // Comes second so that three alike replace whatever the suits gave.
    if (likeTheFirst(held, &CardBrief::cardPoints) == 3) multiple = 5;
    // Cards worth more than 10 count 10, and only the last digit stays: 9, 9 and 10 make 28, so 8.
    for (auto& card : held) sum += std::min(card.points, 10);
    const int scores = sum % 10;

    auto published = CardTexts(held);
    published[PlayerKey::NumCards] = static_cast<std::int32_t>(count);
    published[PlayerKey::Multiple] = multiple;
    published[PlayerKey::Scores] = scores;
    Publish(published);
    return scores;
}

static bool isAce(const CardBrief& card) { return card.cardPoints == CardPoints::Ace; }

// Two Aces are 23, an Ace and a ten 22, all else -1.
static int naturalOf(const std::vector<CardBrief>& held) {
    if (held.size() != 2) return -1;
    const bool first = isAce(held[0]), second = isAce(held[1]);
    if (first && second) return 23;
    return (first && held[1].points == 10) || (second && held[0].points == 10) ? 22 : -1;
}

static int blackjackScores(const std::vector<CardBrief>& held) {
    const auto count = held.size();
    // An Ace counts 11 in two cards, 10 in three and 1 in longer hands.
    const int ace = count == 2 ? 11 : count == 3 ? 10 : 1, natural = naturalOf(held);
    int scores = 0;
    for (auto& card : held) scores += isAce(card) ? ace : std::min(card.points, 10);
    // Turns one Ace from 10 into 1: an Ace, a 10 and a 5 make 25, then 16.
    if (count == 3 && scores > 21 && std::ranges::any_of(held, isAce)) scores -= 9;  // one Ace counts 1 after all
    if (count == 5 && scores <= 21) return 97;
    // Has to come before the test for 21, as two Aces sum to 22 and would end up as 0. The special
    // values 97 to 99 stay above any plain score, so results can be compared as numbers.
    if (natural > 0) return natural == 23 ? 99 : 98;
    return scores > 21 ? 0 : scores;
}
// Uses the same count as the row does, but from card texts, and publishes nothing.
int AvaterCardManager::CalculateBlackjackScores(const std::string& strCardInfos) {
    return blackjackScores(cardsOf(strCardInfos));
}

int AvaterCard::CalculateScoresforBlackjack() {
    if (!myPlayer) return -1;
    const auto held = HeldCards();
    if (held.empty()) return PublishedScores();
    const int scores = blackjackScores(held);
    auto published = CardTexts(held);
    published[PlayerKey::Scores] = scores;
    Publish(published);
    return scores;
}

// Hands out 22, 23 or -1, which is not the scale of CalculateScoresforBlackjack, where the same
// hands are 98 and 99.
bool AvaterCard::IsBlackjack(int& scores) const {
    scores = naturalOf(HeldCards());
    return scores != -1;
}

std::vector<PokerHandComparer> AvaterCard::CalculateWinnersTamrel() const {
    const auto community = CommunityCards();
    std::vector<PokerHandComparer> hands;
    for (auto& player : rooms().players()) {
        if (!PlayerKey::Active(player)) continue;
        if (PlayerKey::Folded(player)) continue;
        auto held = cardsOf(PlayerCards(player));
        // Tested before the community cards are added, since afterwards the hand of someone
        // without cards would no longer be empty.
        if (held.empty()) continue;  // sits this round out
        held.insert(held.end(), community.begin(), community.end());
        auto hand = PokerHand::CreatePokerHand(player->userId, PhotonUtility::GetPlayerID(player), std::move(held));
        // Falls back on the estimate and the kind of hand that the player has published, so he is
        // not ranked with 0.
        if (hand.totalHandVal == 0) {  // a card has not reached him
            hand.totalHandVal = PlayerKey::EstimatedScores(player);
            parseAnyCase(PlayerKey::HandValue(player), hand.handValue);
        }
        hands.push_back(std::move(hand));
    }
    sortShowdown(hands);
    return hands;
}

/*
 * Flies placeholder cards from a shared pool to the seats and the banker's row, and reads suit and
 * rank from card texts. The start collects the anchors and placeholders that the moves index
 * later. Each move picks an anchor by a running count and takes the next free placeholder from the
 * pool. A reset sets the counts back at once and then gathers the cards one by one, so dealing can
 * resume meanwhile.
 */
#include "client/cards/CardsManager.h"

#include <algorithm>

#include "client/cards/CardBrief.h"
#include "client/table/AvaterManager.h"
#include "client/ui/SoundManager.h"
#include "engine/interface/placement.h"

SCRIPT(CardsManager, Script, parentCardPoints, parentBankerCardPoints, parentPlaceholderCards)

static Refs<SceneObject> childrenByName(const SceneObject& parent) {
    // The position in the result decides which card lands there, so the names must sort in dealing
    // order. They compare as text, which puts "10" before "2".
    auto children = parent.childList();
    std::ranges::stable_sort(children,
                             [](auto& one, auto& other) { return CardsManager::CompareTransform(*one, *other) < 0; });
    Refs<SceneObject> sorted;
    for (auto& child : children) sorted.add(child);
    return sorted;
}

void CardsManager::started() {
    client().log("Initialising card manager!");
    for (auto& point : parentBankerCardPoints->children()) bankerCardPoints.add(point.get());
    objPlaceholderCards = parentPlaceholderCards->below<PlaceholderCard>(false);
    for (std::size_t i = 0; i < cardPoints.size(); ++i)
        if (auto* parent = parentCardPoints[i]) cardPoints[i] = childrenByName(*parent);
    // The loop covers entries 0 to 6; entry 7 is the local player's own row.
    if (auto* mine = parentCardPoints[cardPoints.size()]) myCardPoints = childrenByName(*mine);
}

CardType CardsManager::GetCardTypeAndPoints(const std::string& strCardType, int& cardPoints) {
    const auto gap = strCardType.find('_');
    auto suit = CardType::Club;
    parseAnyCase(std::string_view(strCardType).substr(0, gap), suit);
    cardPoints = 1;
    if (gap == std::string::npos) return suit;
    // The word ends at a second underscore, if there is one: in "Heart_Ten_x" the marks are at 5
    // and 9, which leaves 9 - 5 - 1 = 3 letters. Without one the length is huge and substr stops
    // at the end of the text.
    const auto word = std::string_view(strCardType).substr(gap + 1, strCardType.find('_', gap + 1) - gap - 1);
    if (CardPoints found; word == "One" || (parse(word, found) && found == CardPoints::Ace))
        cardPoints = 14;
    else if (parse(word, found) && found != CardPoints::None)
        cardPoints = static_cast<int>(found) + 1;
    return suit;
}

std::string CardsManager::GetCardSprite(const std::string& cardType) const {
    int rank = 1;
    const auto suit = GetCardTypeAndPoints(cardType, rank);
    // Reverses the numbering above: 14 becomes 0, the Ace, and 13 becomes 12, the King. A rank of
    // 1 also ends at the Ace.
    return cardName(suit, static_cast<CardPoints>(rank == 14 ? 0 : rank - 1));
}

void CardsManager::MovePlaceholderCard(int slotIndex, int cardIndex, const Player& player,
                                       const std::string& strCardInfo, bool bRemote) {
    if (slotIndex < 0 || slotIndex > 5) return;
    if (player) {
        // For a known player the passed cardIndex is ignored and the own count is used: 0 for the
        // first card, then 1, 2 and so on.
        const auto [known, isNew] = playerCardIndexes.try_emplace(player->userId, 0);
        cardIndex = isNew ? 0 : ++known->second;
    }
    // Five anchors serve a row, so a sixth card lands on the fifth.
    const auto index = static_cast<std::size_t>(std::clamp(cardIndex, 0, 4));
    const bool mine = player && player == rooms().me();
    auto* seatAnchor = cardPoints[slotIndex][index];
    auto* anchor = mine ? myCardPoints[index] : seatAnchor;
    if (!seatAnchor || !anchor) return;
    if (auto* card = NextPlaceholder()) card->MoveTo(*anchor, player, strCardInfo, bRemote);
}

// One that is on its way would lose its card: who sits down begins with the first again, also while others fly.
PlaceholderCard* CardsManager::NextPlaceholder() {
    PlaceholderCard* card = nullptr;
    // Looks for a placeholder that carries no card, for one lap at most. If all are busy, the last
    // one looked at is returned; an empty pool gives null.
    for (std::size_t i = 0; i < objPlaceholderCards.size() && !(card && card->strCardInfo.empty()); ++i) {
        card = objPlaceholderCards[curCardIndex];
        curCardIndex = (curCardIndex + 1) % static_cast<int>(objPlaceholderCards.size());
    }
    return card;
}

void CardsManager::MoveBankerPlaceholderCard(const std::string& strCardInfo) {
    auto* target = bankerCardPoints[bankerCardIndex];
    auto* card = NextPlaceholder();
    // Stays at the last anchor after the fifth card instead of running past the row.
    bankerCardIndex = std::min(bankerCardIndex + 1, 4);
    if (card && target) card->MoveBankerCardTo(positionOver(card->object(), *target), strCardInfo);
}

void CardsManager::ResetPlaceholderCards() {
    // Gathering takes a tenth of a second for each card, and a second call during that time would
    // run two gatherings at once.
    if (bResettingCards) return;
    bResettingCards = true;
    run(GatherCards());
    the<SoundManager>().PlaySFX(SFXType::SFX_Shuffle);
}

Routine CardsManager::GatherCards() {
    // Done before the first wait, so a new deal starts from index 0, and the loop can tell by
    // curCardIndex which cards have already left again.
    ResetCards();
    playerCardIndexes.clear();
    for (int i = 0; i < std::ssize(objPlaceholderCards); ++i) {
        // On a phone that stood still the first ones may have been dealt anew.
        if (auto* card = objPlaceholderCards[i]; card && i >= curCardIndex) card->MoveToOriginalPosition();
        co_await seconds(0.1);
    }
    bResettingCards = false;
}

void CardsManager::ResetCards() {
    curCardIndex = 0;
    bankerCardIndex = 0;
}

void CardsManager::SendCardToAvater(const std::string& strCardInfo) {
    the<AvaterManager>().AddCard(curCardIndex, strCardInfo);
}

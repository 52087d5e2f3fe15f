/*
 * Turns a kind of card or its name into suit, word, rank and points, and splits lists of names. A
 * name is parsed to a CardInfoType, whose number yields the suit by division and the word by
 * remainder. The word is then valued by the current game: poker keeps 1 to 13, other games stop at
 * 10.
 */
#include "client/cards/CardBrief.h"

#include <algorithm>

#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"

CardBrief::CardBrief(CardType cardType, int points) : cardType(cardType), points(points) {}

CardBrief::CardBrief(CardInfoType cardInfoType) { AssignCard(cardInfoType); }

CardBrief::CardBrief(std::string_view name) {
    if (CardInfoType kind; parseAnyCase(name, kind)) AssignCard(kind);
}

void CardBrief::AssignCard(CardInfoType kind) {
    cardInfoType = kind;
    if (kind < CardInfoType::Max) {
        // Heart_Five is 29: 29 / 13 gives 2, Heart, and (29 + 1) % 13 gives 4, Five. The cast to
        // Suit relies on both enums having the same order.
        cardType = static_cast<CardType>(static_cast<int>(kind) / 13);
        suit = static_cast<Suit>(cardType);
    }
    points = GetCardPoints(kind, cardPoints);
}

void CardBrief::AssignCard(CardInfoType kind, CardPoints newCardPoints) {
    // Saved first, because the next call overwrites points. At poker a card without a word keeps
    // its old points, so an empty slot stays at -1.
    const int before = points;
    AssignCard(kind);
    cardPoints = newCardPoints;
    points = newCardPoints == CardPoints::None && game().bPoker ? before : GetCardPoints(newCardPoints);
}

int CardBrief::GetCardPoints(CardInfoType kind, CardPoints& newCardPoints) {
    // Two comes first in its suit, but second among the rank words.
    newCardPoints =
        kind < CardInfoType::Max ? static_cast<CardPoints>((static_cast<int>(kind) + 1) % 13) : CardPoints::None;
    return GetCardPoints(newCardPoints);
}

int CardBrief::GetCardPoints(CardPoints word) {
    // A King is 12 + 1 = 13, worth 13 at poker and 10 elsewhere. An Ace is worth 1 in both, and
    // only its rank puts it on top.
    const int counted = static_cast<int>(word) + 1;
    if (!game().bPoker) return std::min(counted, 10);
    if (word == CardPoints::None) return 0;
    rank = word == CardPoints::Ace ? Rank::Ace : static_cast<Rank>(counted);
    return counted;
}

std::vector<std::string> cardNames(std::string_view list) {
    std::vector<std::string> names;
    while (!list.empty()) {
        auto piece = list.substr(0, list.find(','));
        // The last piece has no comma behind it, so the cut is limited to what is left.
        list.remove_prefix(std::min(piece.size() + 1, list.size()));
        piece.remove_prefix(std::min(piece.find_first_not_of(" \t\r\n"), piece.size()));
        if (const auto last = piece.find_last_not_of(" \t\r\n"); last != piece.npos)
            names.emplace_back(piece.substr(0, last + 1));
    }
    return names;
}

std::vector<CardBrief> cardsOf(std::string_view list) {
    std::vector<CardBrief> cards;
    // A name that fits no card still adds an entry, so the result is as long as the list of names.
    for (auto& name : cardNames(list)) cards.emplace_back(name);
    return cards;
}

std::string cardName(CardType suit, CardPoints word) {
    if (suit == CardType::None || word == CardPoints::None) return {};
    return nameOf(suit) + "_" + nameOf(word);
}

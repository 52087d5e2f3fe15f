#pragma once
// One card as the scoring sees it. What it is worth depends on the game of the table.
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "client/cards/CardInfoType.h"

struct CardBrief {
    CardInfoType cardInfoType{};
    CardType cardType{};
    CardPoints cardPoints{};
    Suit suit{};
    Rank rank{};  // set at the poker tables only, where the Ace ranks highest and counts 1 point
    std::int32_t points = 0;

    CardBrief() = default;
    CardBrief(CardType, int points);
    explicit CardBrief(CardInfoType);
    explicit CardBrief(std::string_view name);  // in any letter case; all 0 when it names no card

    void AssignCard(CardInfoType);
    void AssignCard(CardInfoType, CardPoints);
    int GetCardPoints(CardInfoType, CardPoints& newCardPoints);
    int GetCardPoints(CardPoints);
};

// The pieces of a list such as "Heart_Ace,Club_Ten," that are not blank.
std::vector<std::string> cardNames(std::string_view list);
std::vector<CardBrief> cardsOf(std::string_view list);

// "Heart_Ace"; also the name of its picture.
std::string cardName(CardType, CardPoints);

#include "client/cards/CardSelector.h"

#include <algorithm>

#include "client/cards/PlaceholderCard.h"
#include "client/core/GlobalVariables.h"

SCRIPT(CardSelector, Script, imgIcon, cards)

void CardSelector::started() { Initialise(GlobalVariables::environment); }

void CardSelector::Initialise(EnvironmentType environmentType) {
    if (!imgIcon || cards.empty()) return;
    const int venue = static_cast<int>(environmentType) - static_cast<int>(EnvironmentType::Tournament);
    imgIcon->sprite = cards[std::clamp(venue, 0, static_cast<int>(cards.size()) - 1)];
    // What is dealt comes from this deck.
    for (auto* card : client().root.below<PlaceholderCard>(false))
        if (auto* picture = card->object().get<Picture>()) picture->sprite = imgIcon->sprite;
}

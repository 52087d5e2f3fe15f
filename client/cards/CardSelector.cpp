/*
 * Picks the card back for the venue and puts it on the deck and on the placeholder cards, so that
 * dealt cards match the stack they leave.
 */
#include "client/cards/CardSelector.h"

#include <algorithm>

#include "client/cards/PlaceholderCard.h"
#include "client/core/GlobalVariables.h"

SCRIPT(CardSelector, Script, imgIcon, cards)

void CardSelector::started() { Initialise(GlobalVariables::environment); }

void CardSelector::Initialise(EnvironmentType environmentType) {
    if (!imgIcon || cards.empty()) return;
    imgIcon->sprite = Back(environmentType);
    // What is dealt comes from this deck.
    for (auto* card : client().root.below<PlaceholderCard>(false))
        if (auto* picture = card->object().get<Picture>()) picture->sprite = imgIcon->sprite;
}

std::string CardSelector::Back(EnvironmentType environmentType) const {
    // Venues before Tournament take the first picture and those past the end take the last: with
    // three pictures, Tournament + 5 gives index 2. The list must not be empty, which the callers
    // check.
    const int venue = static_cast<int>(environmentType) - static_cast<int>(EnvironmentType::Tournament);
    return cards[std::clamp(venue, 0, static_cast<int>(cards.size()) - 1)];
}

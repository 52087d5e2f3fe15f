/*
 * Dresses the table for its venue: picks the board picture from the list and hands the venue on to
 * each card stack.
 */
#include "client/table/BoardSelector.h"

#include <algorithm>

#include "client/core/GlobalVariables.h"

SCRIPT(BoardSelector, Script, imgBoardCards, boardSpritesCards, selectorCards)

void BoardSelector::InitialiseBoard() {
    if (!boardSpritesCards.empty()) {
        const int last = static_cast<int>(boardSpritesCards.size()) - 1;
        // With 4 pictures, venue 6 gives index 3, the last one.
        const int venue = std::clamp(static_cast<int>(GlobalVariables::environment), 0, last);
        imgBoardCards->sprite = boardSpritesCards[venue];
    }
    for (auto* stack : selectorCards) stack->Initialise(GlobalVariables::environment);
}

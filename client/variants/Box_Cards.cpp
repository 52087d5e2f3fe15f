/*
 * Places the deck for the current game each time the box is shown.
 */
#include "client/variants/Box_Cards.h"

#include "client/cards/CardsManager.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"

SCRIPT(Box_Cards, HUDBox, objCardBorders, texasPoint, otherGamePoint, CardStack)

void Box_Cards::Show() {
    HUDBox::Show();
    const auto game = GlobalVariables::gameType;
    const bool bTexas = game == GameType::TexasPoker;
    const auto& point = bTexas ? texasPoint : otherGamePoint;
    objCardBorders->setActive(bTexas);
    // A layout without this point leaves the deck where it is.
    if (point) CardStack->rect.position = point->rect.position;
    // The :: is needed here, since the local variable game hides the function.
    CardStack->setActive(!::game().bDice);
    if (!::game().bDice) the<CardsManager>().ResetPlaceholderCards();  // who left in the middle of a deal has its cards
}

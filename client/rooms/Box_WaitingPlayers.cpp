/*
 * Tells that the table waits, clears cards, points and the raise box from view, and plays the
 * voice. The text is made anew whenever a player joins or leaves.
 */
#include "client/rooms/Box_WaitingPlayers.h"

#include <algorithm>

#include "client/cards/AvaterCardManager.h"
#include "client/cards/CardsTexasManager.h"
#include "client/text/FontSelector.h"
#include "client/text/Localisation.h"
#include "client/text/MMText.h"
#include "client/ui/SoundManager.h"

SCRIPT(Box_WaitingPlayers, HUDBox, txtMessage)

void Box_WaitingPlayers::Show() {
    HUDBox::Show();
    tell();
    the<AvaterCardManager>().HideAllCards();
    if (auto* board = CardsTexasManager::instance()) board->HideCardPoints();
    // Found by name, so no header of that box is needed; the cast holds only while the type is a
    // HUDBox.
    if (auto* type = Type::find("Box_TamrelRaise"))
        if (auto* raise = client().find(*type)) static_cast<HUDBox*>(raise)->Hide();
    the<SoundManager>().PlaySFX(SFXType::SFX_VoiceOver_PleaseWait);
}

void Box_WaitingPlayers::tell() {
    const auto& people = rooms().players();
    // Names the first in the list who is not the local player.
    const auto other = std::ranges::find_if(people, [](auto& p) { return p != rooms().me(); });
    txtMessage->Text(other == people.end() ? translated("ID_WaitingPlayers")
                                           : translated("ID_SitsDown", {MMText::shownText((*other)->nickName)}));
}

#include "client/rooms/Box_WaitingPlayers.h"

#include "client/cards/AvaterCardManager.h"
#include "client/cards/CardsTexasManager.h"
#include "client/ui/SoundManager.h"

SCRIPT(Box_WaitingPlayers, HUDBox)

void Box_WaitingPlayers::Show() {
    HUDBox::Show();
    the<AvaterCardManager>().HideAllCards();
    if (auto* board = CardsTexasManager::instance()) board->HideCardPoints();
    if (auto* type = Type::find("Box_TamrelRaise"))
        if (auto* raise = client().find(*type)) static_cast<HUDBox*>(raise)->Hide();
    the<SoundManager>().PlaySFX(SFXType::SFX_VoiceOver_PleaseWait);
}

/*
 * Fills a list row with a player's name, last visit and picture, and keeps a copy of him for the
 * profile box.
 */
#include "client/social/PlayerItem.h"

#include "client/catalogue/OV_Clan.h"
#include "client/core/OV_Extensions.h"
#include "client/lobby/Box_OtherPlayerProfile.h"
#include "client/text/MyUtility.h"

SCRIPT(PlayerItem, Script, defaultSprite, imgIcon, txtName, txtLastSeen, btnMore, bClanMember, Initialise, onMore)

void PlayerItem::Initialise(const OV_Player& shown) {
    player = shown;
    txtName->Text(player.Name());
    txtLastSeen->Text(OV_Extensions::toPrettyDate(player.updated_at, true));
    imgIcon->Show(MyUtility::ProfileIconURL(&player), defaultSprite);
}

// Ownership is asked at the tap, so the box follows the clan's state at that moment.
void PlayerItem::onMore() { the<Box_OtherPlayerProfile>().Show(player, bClanMember && OV_Clan::IsPlayerTheOwner()); }

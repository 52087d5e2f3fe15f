/*
 * Shows a clan's logo, name, funds and number of members, and sends a request to join when its
 * button is tapped.
 */
#include "client/social/ClanItem.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/text/MyUtility.h"
#include "client/ui/IconManager.h"
#include "client/ui/Notices.h"

SCRIPT(ClanItem, Script, imgLogo, txtName, txtCredits, txtGems, txtMembers, btnJoin, Initialise, onClanJoinClicked)

void ClanItem::Initialise(const OV_Clan& shown) {
    // The item keeps the clan because a later tap still needs its my_id.
    clan = shown;
    imgLogo->sprite = the<IconManager>().GetClanLogoFromString(clan.logo_type);
    txtName->Text(clan.name);
    txtCredits->Text(MyUtility::GetBankerCurrency(clan.credits));
    txtGems->Text(MyUtility::GetBankerCurrency(clan.gems));
    txtMembers->Text(std::to_string(clan.members.size()));
    btnJoin->object().setActive(GlobalVariables::Player().clan_id.empty());  // nobody is in two
}

void ClanItem::onClanJoinClicked() {
    OV_Clan::RequestToJoinClan(clan.my_id, answerTo(this, &ClanItem::callbackJoin).veiled()).letGo();
}

void ClanItem::callbackJoin(const WebRequest& request) {
    // Any other code passes without a word from here, and the button stays as it was.
    if (request.responseCode == 200) Notices::Toast("ID_ClanJoinSuccessful");
}

#include "client/social/ClanItem.h"

#include "client/text/MMText.h"
#include "client/ui/IconManager.h"
#include "client/ui/Notices.h"

SCRIPT(ClanItem, Script, imgLogo, txtName, txtCredits, txtGems, txtMembers, btnJoin, Initialise, onClanJoinClicked)

void ClanItem::started() { btnJoin->AddEventListener(object(), "onClanJoinClicked"); }

void ClanItem::Initialise(const OV_Clan& shown) {
    clan = shown;
    if (auto* icons = IconManager::instance()) imgLogo->sprite = icons->GetClanLogoFromString(clan.logo_type);
    txtName->SetText(MMText::shownText(clan.name), false);
    txtCredits->SetText(std::to_string(clan.credits), false);
    txtGems->SetText(std::to_string(clan.gems), false);
    txtMembers->SetText(std::to_string(clan.members.size()), false);
}

void ClanItem::onClanJoinClicked() {
    Notices::Busy(true);
    OV_Clan::RequestToJoinClan(clan.my_id, answerTo(this, &ClanItem::callbackJoin)).letGo();
}

void ClanItem::callbackJoin(const WebRequest& request) {
    Notices::Free();
    if (request.responseCode == 200) Notices::Toast("ID_ClanJoinSuccessful");
}

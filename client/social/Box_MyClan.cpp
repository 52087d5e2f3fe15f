/*
 * Shows the player's clan and leads to its chat, members, requests and donations. Show hides the
 * role buttons until callbackClan has the clan, fills the labels and offers the buttons that fit
 * the player. Distributing, leaving and destroying go out as requests; their callbacks load the
 * clan again or, when the player has no clan any more, pass on to Box_CreateClan.
 */
#include "client/social/Box_MyClan.h"

#include <algorithm>
#include <utility>

#include "client/catalogue/OV_Clan.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/social/Box_CheckClanRequests.h"
#include "client/social/Box_ClanChat.h"
#include "client/social/Box_CreateClan.h"
#include "client/social/Box_DonateToClan.h"
#include "client/social/Box_Members.h"
#include "client/text/MyUtility.h"
#include "client/ui/IconManager.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

SCRIPT(Box_MyClan, ProfileTabBox, imgLogo, txtName, txtDescription, txtMembers, txtCredits, txtGems, txtOwner, btnChat,
       btnMembers, btnDonate, btnRequests, btnDistribute, btnLeave, btnDestroyClan, onChat, onMembers, onDonate,
       onRequests, onDistribute, onLeave, onDestroyClan, onMessageBoxOKClicked)

void Box_MyClan::OnScriptEnable() {
    ProfileTabBox::OnScriptEnable();
    Messenger<bool>::AddListener("OnClanCreated", {this, &Box_MyClan::OnClanCreated});
    for (auto* news : {"OnClanInfoUpdated", "OnClanMemberUpdated"})
        Messenger<bool>::AddListener(news, {this, &Box_MyClan::OnClanInfoUpdated});
}

void Box_MyClan::OnClanCreated(bool) {
    // News that comes while the box is inactive can be dropped, since Show loads the clan itself.
    if (bActive) LoadClan();
}

// ---- what is shown

void Box_MyClan::Show() {
    ProfileTabBox::Show();
    OfferButtons(false, false);
    if (!GlobalVariables::Player().clan_id.empty()) LoadClan();
}

void Box_MyClan::OfferButtons(bool bMember, bool bOwner) {
    // The owner sees no leave button; his way out is btnDestroyClan.
    btnLeave->object().setActive(bMember && !bOwner);
    for (auto* button : {btnRequests.get(), btnDistribute.get(), btnDestroyClan.get()})
        button->object().setActive(bOwner);
}

void Box_MyClan::LoadClan() { OV_Clan::GetMyClanInfo(answerTo(this, &Box_MyClan::callbackClan).awaited()).letGo(); }

static constexpr int noClan = 404;  // he was removed, or the answer to his leaving got lost

void Box_MyClan::callbackClan(const WebRequest& request) {
    if (request.responseCode == noClan) return GoToCreateClan();
    // Other failures keep the labels and buttons as they stand.
    if (request.responseCode != 200) return;
    OV_Profile::Clan = request.text;
    const OV_Clan clan(OV_Resource::LoadJObject(request.text));
    imgLogo->sprite = the<IconManager>().GetClanLogoFromString(clan.logo_type);
    const std::pair<FontSelector*, std::string> texts[] = {
        {txtName, clan.name},
        {txtDescription, clan.description},
        {txtMembers, std::to_string(clan.members.size())},
        {txtCredits, MyUtility::GetBankerCurrency(clan.credits)},
        {txtGems, MyUtility::GetBankerCurrency(clan.gems)},
        {txtOwner, clan.OwnerName()},
    };
    for (auto& [label, text] : texts) label->Text(text);
    OfferButtons(true, OV_Clan::IsPlayerTheOwner());
    // One of the two funds must hold at least one piece per member: with 12 members, 5 credits and
    // 30 gems give 30 >= 12 and enable the button, 5 and 8 do not. cmp_greater_equal compares
    // signed with unsigned by value, where a plain >= could turn a negative amount into a huge
    // one.
    btnDistribute->SetInteractable(std::cmp_greater_equal(std::max(clan.credits, clan.gems), clan.members.size()));
}

void Box_MyClan::Forget() {
    imgLogo->sprite.clear();
    for (auto& label : {txtName, txtDescription, txtMembers, txtCredits, txtGems, txtOwner}) label->Text("");
}

// ---- the doors

template <class Box>
static void open() {
    the<Box>().Show();
}

void Box_MyClan::onChat() {
    // This box closes here, unlike for the other doors; Box_ClanChat can open it again on the way
    // back.
    Hide();
    open<Box_ClanChat>();
}
void Box_MyClan::onMembers() { open<Box_Members>(); }
void Box_MyClan::onDonate() { open<Box_DonateToClan>(); }
void Box_MyClan::onRequests() { open<Box_CheckClanRequests>(); }

void Box_MyClan::onDistribute() {
    // Blocks a second distribution while the first is under way.
    btnDistribute->SetInteractable(false);
    OV_Clan::DistributeToClanMembers({"distribute", "clan", ""},
                                     answerTo(this, &Box_MyClan::callbackDistribute).awaited())
        .letGo();
}
void Box_MyClan::callbackDistribute(const WebRequest& request) {
    // On failure the button is free again; on success LoadClan sets it by what the funds hold
    // then.
    btnDistribute->SetInteractable(true);
    if (request.responseCode != 200) return;
    Notices::Toast("ID_ClanDistributeMessage");
    OV_Player::GetPlayerInfo().letGo();  // the owner has his part of it
    LoadClan();
}

// ---- leaving: for the owner it ends the clan

enum { QuitClan = 1 };

// Both questions carry the same code, so one handler and one request serve leaving and destroying.
void Box_MyClan::onLeave() { Notices::AskCostly(object(), "ID_ClanLeftConfirm", QuitClan); }
void Box_MyClan::onDestroyClan() { Notices::AskCostly(object(), "ID_ClanDestroyConfirm", QuitClan); }

void Box_MyClan::onMessageBoxOKClicked(int returnedCode) {
    // An answer given after the box became inactive does nothing.
    if (returnedCode != QuitClan || !bActive) return;
    OV_Clan::QuitClan(answerTo(this, &Box_MyClan::callbackQuit).awaited()).letGo();
}

void Box_MyClan::callbackQuit(const WebRequest& request) {
    if (request.responseCode == 200) Notices::Toast("ID_ClanLeftMessage");
    // A 404 counts as gone, too, but without the notice. Box_CreateClan then asks for the player
    // anew and returns here if he still has a clan id.
    if (request.responseCode == 200 || request.responseCode == noClan) GoToCreateClan();
}

void Box_MyClan::GoToCreateClan() {
    if (!IsOpen()) return;
    Hide();
    open<Box_CreateClan>();
}

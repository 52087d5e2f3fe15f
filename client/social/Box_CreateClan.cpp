/*
 * Founds a clan from a name, a description and a logo. Show prints the fee and asks whether the
 * player already has a clan; onCreate starts the coroutine runCreate, and both paths can end in
 * GoToMyClan. The logo is chosen in Box_ChooseClanLogo and comes back by the event
 * onClanLogoChanged.
 */
#include "client/social/Box_CreateClan.h"

#include "client/catalogue/OV_Clan.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Application.h"
#include "client/core/OV_Events.h"
#include "client/social/Box_ChooseClanLogo.h"
#include "client/social/Box_MyClan.h"
#include "client/ui/Notices.h"

SCRIPT(Box_CreateClan, ProfileTabBox, imgLogo, inputName, inputDescription, txtFees, btnCreate, btnChooseLogo, onCreate,
       onChooseLogo)

void Box_CreateClan::OnScriptEnable() {
    ProfileTabBox::OnScriptEnable();
    OV_Events::onClanLogoChanged += {this, &Box_CreateClan::onClanLogoChanged};
}

void Box_CreateClan::Show() {
    ProfileTabBox::Show();
    client().log("Showing clan creating box");
    const auto& application = GlobalVariables::application;
    txtFees->Text(std::to_string(application ? application->clan_creation_fees : 0));
    LookForClan();
}

// A clan that he had asked to join may have let him in meanwhile, and the answer to a founding may have got lost.
void Box_CreateClan::LookForClan() {
    OV_Player::GetPlayerInfo(answerTo(this, &Box_CreateClan::callbackPlayer).quietly()).letGo();
}

void Box_CreateClan::callbackPlayer(const WebRequest& request) {
    // The clan id is read from the stored player, not from the reply, so GetPlayerInfo must have
    // updated him before this runs.
    if (request.responseCode == 200 && !GlobalVariables::Player().clan_id.empty()) GoToMyClan();
}

void Box_CreateClan::GoToMyClan() {
    if (!IsOpen()) return;  // closed before the answer came
    Hide();
    the<Box_MyClan>().Show();
}

// The name set here is what runCreate sends as the clan's logo.
void Box_CreateClan::onClanLogoChanged(const std::string& picture) { imgLogo->sprite = picture; }

void Box_CreateClan::onChooseLogo() {
    Hide();
    the<Box_ChooseClanLogo>().Show();
}

void Box_CreateClan::onCreate() {
    const std::string name = inputName->Text();
    if (name.empty()) return Notices::Warn("ID_NeedToTypeClanName");
    runCreate(name).letGo();
}

Task<> Box_CreateClan::runCreate(std::string name) {
    btnCreate->SetInteractable(false);
    auto asked = OV_Clan::CreateNewClan({"create", "new clan", ""}, imgLogo->sprite, name, inputDescription->Text(),
                                        Reply().awaited());
    const WebRequest reply = co_await std::move(asked);
    btnCreate->SetInteractable(true);
    // A failed answer does not prove that no clan was founded, so the player is looked up again.
    // The typed name stays for another try.
    if (reply.responseCode != 200) co_return LookForClan();
    inputName->Text("");
    Notices::Toast("ID_ClanCreated");
    GoToMyClan();
}

/*
 * Sends the code of whoever brought the player to the game, or notes that he does not want to be
 * asked. An answer with status 200 updates the player and names the referrer.
 */
#include "client/rewards/Box_EnterReferralCode.h"

#include "client/account/OV_Player.h"
#include "client/catalogue/OV_Referral.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Notices.h"
#include "engine/storage/unicode.h"

SCRIPT(Box_EnterReferralCode, HUDBox, inputCode, btnEnterCode, btnDontAsk, onEnterCode, onDontAsk)

static constexpr std::size_t shortestReferral = 6;

void Box_EnterReferralCode::onEnterCode() {
    const std::string code = inputCode->Text();
    // Counts UTF-16 units and not bytes, so letters of several bytes do not make a code look
    // longer. A code that is too short keeps the box open for another try.
    if (utf16(code).size() < shortestReferral) {
        Notices::Message(&object(), "ID_Warning", "ID_FieldValidatoion", MessageBoxType::OK, 1);
        return;
    }
    OV_Referral::UpdateRefereeCode(std::string(trimmed(code)),
                                   answerTo(this, &Box_EnterReferralCode::callbackRefereeCode));
    // Nobody answers.
    Notices::Tell("ID_ReferralCode", "ID_FeatureNotSupportedYet");
    Hide();
}

void Box_EnterReferralCode::onDontAsk() {
    OV_Profile::NeverAddReferee = true;
    Hide();
}

void Box_EnterReferralCode::callbackRefereeCode(const WebRequest& request) {
    if (request.responseCode != 200) return;
    const Json reply = OV_Resource::LoadJObject(request.text);
    // The profile text and the player in memory change together. An answer without a player leaves
    // both as they are.
    if (const Json player = OV_Utility::ParseHashtable(reply, "player"); !player.empty()) {
        OV_Profile::Player = player.dump();
        GlobalVariables::setPlayer(OV_Player(player));
    }
    // The referrer may be a player or a shop; the shop is looked up only when the player has no
    // name.
    std::string name = OV_Utility::ParseString(OV_Utility::ParseHashtable(reply, "referee_player"), "name");
    if (name.empty()) name = OV_Utility::ParseString(OV_Utility::ParseHashtable(reply, "referee_shop"), "name");
    Notices::Tell("ID_Successful", translated("ID_ReferralCodeSuccessful", {name}));
    Hide();
}

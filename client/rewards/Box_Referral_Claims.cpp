/*
 * Shows the coins and gems the player may take and previews the chosen kind. callbackBrief sets
 * the two amounts, and claimType steers both the preview and which amount callbackReferalPoint
 * empties.
 */
#include "client/rewards/Box_Referral_Claims.h"

#include "client/core/OV_Resource.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Notices.h"

SCRIPT(Box_Referral_Claims, Script, txtCoins, txtGems, txtClaimAmount, btnClaim, toggleCoin, toggleGems, onCoins,
       onGems, onClaim)

void Box_Referral_Claims::started() {
    AssignInfo();
    onCoins();
}

void Box_Referral_Claims::onCoins() {
    claimType = "coin";
    txtClaimAmount->Text(translated("You'll receive {0} coins", {std::to_string(claimableCoins)}));
}
void Box_Referral_Claims::onGems() {
    claimType = "gem";
    txtClaimAmount->Text(translated("You'll receive {0} gems", {std::to_string(claimableGems)}));
}

void Box_Referral_Claims::onClaim() { Notices::Veil(); }

void Box_Referral_Claims::AssignInfo() {
    txtCoins->Text(translated("ID_Coins") + " : " + std::to_string(claimableCoins));
    txtGems->Text(translated("ID_Gems") + " : " + std::to_string(claimableGems));
    // One unit of either kind is enough: 0 coins and 3 gems enable the button.
    btnClaim->SetInteractable(claimableCoins >= 1 || claimableGems >= 1);
}

void Box_Referral_Claims::callbackBrief(const WebRequest& request) {
    if (request.responseCode != 200) return;
    const Json brief = OV_Resource::LoadJObject(request.text);
    claimableCoins = OV_Utility::ParseInt(brief, "credits");
    claimableGems = OV_Utility::ParseInt(brief, "gems");
    AssignInfo();
    // Repeats the current choice, so the preview takes the new amount while the player's choice
    // stays.
    claimType == "coin" ? onCoins() : onGems();
}

void Box_Referral_Claims::callbackReferalPoint(const WebRequest& request) {
    if (request.responseCode != 200) return;
    const bool bCoins = claimType == "coin";
    // Reads and empties the chosen amount in one step: with 500 coins and 3 gems, taking coins
    // reports 500 and leaves 0 and 3.
    const int amount = std::exchange(bCoins ? claimableCoins : claimableGems, 0);
    Notices::Tell("ID_Successful", translated(bCoins ? "ID_CoinsAdded" : "ID_GemsAddeed", {std::to_string(amount)}));
    // Has to follow the emptying, or the totals and the button would still go by the old amounts.
    AssignInfo();
}

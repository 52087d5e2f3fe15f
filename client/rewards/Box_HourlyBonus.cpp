/*
 * Keeps the claim button locked until callbackHourlyBonus gets a 200, and books the coins when
 * callbackHourlyBonusClaim gets one. Both show the body of any other answer as the time left.
 */
#include "client/rewards/Box_HourlyBonus.h"

#include "client/account/OV_Player.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/BonusTime.h"
#include "client/ui/Notices.h"

SCRIPT(Box_HourlyBonus, HUDBox, txtTime, btnClaim, onClaim)

static constexpr int coins = 600;

void Box_HourlyBonus::Show() {
    HUDBox::Show();
    btnClaim->SetInteractable(false);
}

void Box_HourlyBonus::onClaim() {
    if (bCanClaim) Notices::Veil();
}

void Box_HourlyBonus::callbackHourlyBonus(const WebRequest& request) {
    // The body is taken as the remaining time: "20 min" becomes "20 min left".
    if (request.responseCode != 200) return txtTime->Text(request.text + " left");
    btnClaim->SetInteractable(true);
    txtTime->SetText("ID_Ready");
    bCanClaim = true;
}

void Box_HourlyBonus::callbackHourlyBonusClaim(const WebRequest& request) {
    if (request.responseCode != 200) return txtTime->Text(request.text + " left");
    // Button and flag are locked again before the coins are booked.
    btnClaim->SetInteractable(false);
    bCanClaim = false;
    Hide();
    OV_Player::AddValues("me", {"hourly_bonus", "claim", the<OV_Config>().appSKU}, "credits", coins).letGo();
    // The reminder's text is fixed now, with 600 already put in; without a Localisation there is
    // no reminder.
    if (auto* texts = Localisation::instance())
        remindLater(
            std::chrono::hours(2),
            translated(texts->GetText("ID_HourlyLoginBonusReady", ELanguage::Myanmar_Zawgyi), {std::to_string(coins)}));
}

void Box_HourlyBonus::callbackSync(const WebRequest&) {}

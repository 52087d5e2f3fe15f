/*
 * Gives credits and gems from the player to his clan. The sliders write amounts into the text
 * fields, onDonate reads them back from there, and runDonate places one order after the other.
 * Success is announced by OnClanInfoUpdated, to which Box_MyClan listens.
 */
#include "client/social/Box_DonateToClan.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/payments/OV_IAPManager.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

SCRIPT(Box_DonateToClan, HUDBox, inputGems, inputCredits, sliderGems, sliderCredits, btnDonate, offsetValue, onDonate,
       onSliderGemsChanged, onSliderCreditsChanged)

static constexpr std::int64_t mostGems = 1000, mostCredits = 50'000;

void Box_DonateToClan::Show() {
    HUDBox::Show();
    const OV_Player& player = GlobalVariables::Player();
    // Whole steps only: 740 gems at 500 a step give 740 / 500 = 1, so the slider ends at 500 gems,
    // while 1750 are first cut to 1000, which makes 2 steps.
    sliderGems->SetRange(0, static_cast<float>(std::min(player.gems, mostGems) / offsetValue));
    sliderCredits->SetRange(0, static_cast<float>(std::min(player.credits, mostCredits) / offsetValue));
    for (auto* slider : {sliderGems.get(), sliderCredits.get()}) slider->Value(0);
    // Called by hand so the fields read 0 even if setting the value reports no change.
    onSliderGemsChanged(0);
    onSliderCreditsChanged(0);
}

void Box_DonateToClan::onSliderGemsChanged(float value) {
    inputGems->Text(std::to_string(offsetValue * static_cast<int>(value)));
}
void Box_DonateToClan::onSliderCreditsChanged(float value) {
    inputCredits->Text(std::to_string(offsetValue * static_cast<int>(value)));
}

void Box_DonateToClan::onDonate() {
    const std::int32_t credits = OV_Utility::ParseInt(inputCredits->Text()),
                       gems = OV_Utility::ParseInt(inputGems->Text());
    if (credits < 1 && gems < 1) {
        Notices::Tell("Warning", "You need to donate credits or gems!");
        return;
    }
    runDonate(credits, gems).letGo();
}

Task<> Box_DonateToClan::runDonate(std::int32_t credits, std::int32_t gems) {
    const Waiting sign(Waiting::Veil);
    btnDonate->SetInteractable(false);
    const std::pair<const char*, std::int32_t> gifts[] = {{"credits", credits}, {"gems", gems}};
    int sent = 0, given = 0;
    for (auto& [type, amount] : gifts) {
        if (amount < 1) continue;
        ++sent;
        auto asked = the<OV_IAPManager>().Order("clan", "", type, amount);
        const WebRequest reply = co_await std::move(asked);
        given += reply.responseCode == 200;
    }
    // If the credits go through and the gems fail, sent is 2 and given is 1: no success notice,
    // but the clan is still reported as changed.
    if (given == sent) Notices::Toast("ID_ClanDonateSuccessful");
    if (given > 0) Messenger<bool>::Invoke("OnClanInfoUpdated", true);
    btnDonate->SetInteractable(true);
    Hide();
}

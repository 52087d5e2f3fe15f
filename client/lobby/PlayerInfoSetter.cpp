#include "client/lobby/PlayerInfoSetter.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/text/MyUtility.h"

SCRIPT(PlayerInfoSetter, Script, imgIcon, defaultAvater, txtCoins, txtGems)

void PlayerInfoSetter::enabled() {
    OV_Events::onPlayerRefresh += {this, &PlayerInfoSetter::OnPlayerRefresh};
    UpdateProfile();
}

static std::string shortly(std::int64_t amount) {
    return amount == 0 ? "0" : MyUtility::toShortCurrency(amount, true, true);
}

void PlayerInfoSetter::UpdateProfile() {
    if (!OV_User::LoggedIn()) {
        txtCoins->SetText("-----", false);
        txtGems->SetText("-----", false);
        return;
    }
    const OV_Player& player = GlobalVariables::Player();
    txtCoins->SetText(shortly(player.credits), false);
    txtGems->SetText(shortly(player.gems), false);
    imgIcon->AssignDefault(defaultAvater);
    imgIcon->LoadImage(MyUtility::ProfileIconURL());
}

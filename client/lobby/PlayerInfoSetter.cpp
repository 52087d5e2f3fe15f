/*
 * Keeps the player's picture and balances on screen in step with the account, once when enabled
 * and again at each player refresh.
 */
#include "client/lobby/PlayerInfoSetter.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/text/MyUtility.h"
#include "client/text/balanceText.h"

SCRIPT(PlayerInfoSetter, Script, imgIcon, defaultAvater, txtCoins, txtGems)

void PlayerInfoSetter::enabled() {
    OV_Events::onPlayerRefresh += {this, &PlayerInfoSetter::OnPlayerRefresh};
    UpdateProfile();
}

void PlayerInfoSetter::UpdateProfile() {
    // After a logout the dashes replace the last balances; the picture is not touched.
    if (!OV_User::LoggedIn()) {
        txtCoins->Text("-----");
        txtGems->Text("-----");
        return;
    }
    const OV_Player& player = GlobalVariables::Player();
    txtCoins->Text(balanceText(player.credits));
    txtGems->Text(balanceText(player.gems));
    // The face that is there stays until another one has come.
    const std::string address = MyUtility::ProfileIconURL();
    // The default face is used only without an address or while no picture is loaded, which avoids
    // a flicker at each refresh.
    if (address.empty() || !imgIcon->imgIcon || !imgIcon->imgIcon->image) imgIcon->AssignDefault(defaultAvater);
    imgIcon->LoadImage(address);
}

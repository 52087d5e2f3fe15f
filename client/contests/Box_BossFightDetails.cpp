/*
 * Shows the stake and description of the boss fight it is handed, and leads to the leaderboards or
 * back.
 */
#include "client/contests/Box_BossFightDetails.h"

#include "client/contests/Box_BossFight.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/MainMenuManager.h"

SCRIPT(Box_BossFightDetails, HUDBox, objCoins, objGems, txtBossMoney, txtAmountCanTake, txtRewards, btnLeaderboards,
       onLeaderboards)

void Box_BossFightDetails::Show(std::shared_ptr<OV_BossFight> bossFight) {
    HUDBox::Show();
    // The pointer must not be null, as the next lines dereference it. The global is set so that
    // other screens see the same fight.
    GlobalVariables::bossFight = bossFight;
    Box_BossFight::showStake(*bossFight, objCoins, objGems, txtAmountCanTake);
    txtRewards->Text(bossFight->localised_description);
    txtBossMoney->Text("0");
}

void Box_BossFightDetails::onLeaderboards() {
    Hide();
    GlobalVariables::lastMenu = MenuType::BossFightMenu;
    the<MainMenuManager>().CreateMenu(MenuType::LeaderboardMenu);
}

void Box_BossFightDetails::onBack() {
    // Show starts the previous box afresh, so it loads the fight again.
    the<Box_BossFight>().Show();
    Hide();
}

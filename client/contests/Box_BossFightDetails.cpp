#include "client/contests/Box_BossFightDetails.h"

#include "client/contests/Box_BossFight.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/MainMenuManager.h"

SCRIPT(Box_BossFightDetails, HUDBox, objCoins, objGems, txtBossMoney, txtAmountCanTake, txtRewards, btnLeaderboards,
       onLeaderboards)

void Box_BossFightDetails::Started() { btnLeaderboards->AddEventListener(object(), "onLeaderboards"); }

void Box_BossFightDetails::Show(std::shared_ptr<OV_BossFight> bossFight) {
    HUDBox::Show();
    GlobalVariables::bossFight = bossFight;
    Box_BossFight::showStake(*bossFight, objCoins, objGems, txtAmountCanTake);
    txtRewards->SetText(bossFight->localised_description, false);
    txtBossMoney->SetText("0", false);
}

void Box_BossFightDetails::onLeaderboards() {
    Hide();
    GlobalVariables::lastMenu = MenuType::BossFightMenu;
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(MenuType::LeaderboardMenu);
}

void Box_BossFightDetails::onBack() {
    if (auto* box = Box_BossFight::instance()) box->Show();
    Hide();
}

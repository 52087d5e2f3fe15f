#include "client/lobby/Menu_MoreRooms.h"

#include "client/account/OV_Player.h"
#include "client/contests/Box_BossFight.h"
#include "client/core/GlobalVariables.h"
#include "client/text/MyUtility.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/MainMenuManager.h"

SCRIPT(Menu_MoreRooms, Menu, txtCoins, txtGems, btnCoins, btnGems, btnPrivateRoom, btnBossFight, btnAwards, btnHelp,
       onCoins, onGems, onPrivateRoom, onBossFight, onAwards, onHelp)
SCRIPT(Menu_VIP, Menu, txtTitle, txtStatus, btnRenew, btnVIPBenefits, onRenew, onVIPBenefits)
SCRIPT(CreditsMenu, Menu)

static void toStore(ShopItemType type) { the<Box_BottomBar>().GoToStore(type); }

void Menu_MoreRooms::SetupMenu() {
    Menu::SetupMenu();
    txtCoins->Text(MyUtility::GetBankerCurrency(GlobalVariables::Player().credits));
    txtGems->Text(MyUtility::GetBankerCurrency(GlobalVariables::Player().gems));
}

void Menu_MoreRooms::leaveFor(MenuType screen) {
    DestroyMenu();
    the<MainMenuManager>().CreateBox(screen);
}

void Menu_MoreRooms::onCoins() {
    DestroyMenu();
    toStore(ShopItemType::Coins);
}
void Menu_MoreRooms::onGems() {
    DestroyMenu();
    toStore(ShopItemType::Gems);
}
void Menu_MoreRooms::onPrivateRoom() { leaveFor(MenuType::PrivateRoomsMenu); }
void Menu_MoreRooms::onBossFight() {
    DestroyMenu();
    the<Box_BossFight>().Show();
}
void Menu_MoreRooms::onAwards() {
    leaveFor(MenuType::LeaderboardMenu);
    GlobalVariables::lastMenu = MenuType::MoreRoomsMenu;
}
void Menu_MoreRooms::onHelp() { leaveFor(MenuType::HelpMenu); }
void Menu_MoreRooms::onBack() { leaveFor(MenuType::MainMenu); }

void Menu_VIP::SetupMenu() {
    Menu::SetupMenu();
    txtStatus->SetText("You're not VIP member yet.");
}
void Menu_VIP::onRenew() {
    DestroyMenu();
    toStore(ShopItemType::None);
}
void Menu_VIP::onVIPBenefits() { onRenew(); }
void Menu_VIP::onBack() {
    DestroyMenu();
    the<MainMenuManager>().CreateBox(MenuType::MainMenu);
}

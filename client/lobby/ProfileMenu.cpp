/*
 * Fills the account's texts from the user, nickname and player data at hand when the menu is set
 * up, and leaves through the menu manager. Logging out takes two steps: the button only asks, and
 * the session ends when the answer comes back with the code that the question was given.
 */
#include "client/lobby/ProfileMenu.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/PlayerProfile.h"
#include "client/text/MyUtility.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"

SCRIPT(ProfileMenu, Menu, txtName, txtNickname, txtEmail, txtMainCredits, txtGameCredits, btnLogout, onLogout,
       onMessageBoxOKClicked)

void ProfileMenu::SetupMenu() {
    Menu::SetupMenu();
    const OV_User user = OV_User::User();
    txtName->Text(user.name);
    txtNickname->Text(PlayerProfile::Nickname());
    txtEmail->Text(user.email);
    txtGameCredits->Text(MyUtility::GetBankerCurrency(GlobalVariables::Player().credits));
}

static void openMenu(MenuType type) { the<MainMenuManager>().CreateMenu(type); }

void ProfileMenu::onBack() { openMenu(MenuType::MainMenu); }

enum { LeaveAccount = 1 };

void ProfileMenu::onLogout() { Notices::Ask(object(), "ID_LogoutConfirm", LeaveAccount); }

void ProfileMenu::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode != LeaveAccount) return;
    // The login menu opens at once, without waiting for the logout to finish.
    OV_Auth::Logout().letGo();
    openMenu(MenuType::LoginMenu);
}

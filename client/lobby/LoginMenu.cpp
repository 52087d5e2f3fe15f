#include "client/lobby/LoginMenu.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/lobby/PlayerInfoSetter.h"
#include "client/platform/Orvanta.h"
#include "client/rooms/AIGameController.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Message.h"
#include "client/ui/MainMenuManager.h"
#include "engine/device/device.h"

SCRIPT(LoginMenu, Menu, btnFacebookLogin, btnLoginGuest, btnLoginWithOthers, onFacebookLogin, onLoginGuest,
       onLoginWithOthers)

static bool isBot() { return GlobalVariables::controllerType == ControllerType::Bot; }

void LoginMenu::Started() {
    Menu::Started();
    btnFacebookLogin->AddEventListener(object(), "onFacebookLogin");
    btnLoginGuest->AddEventListener(object(), "onLoginGuest");
    btnLoginWithOthers->AddEventListener(object(), "onLoginWithOthers");
    run(keepBotSignedIn());
}

void LoginMenu::OnScriptEnable() {
    OV_Events::onUserRegistered += {this, &LoginMenu::onUserRegistered};
    OV_Events::onCancelledLogin += {this, &LoginMenu::onCancelledLogin};
    OV_Events::ResumedURLSchemeEvent += {this, &LoginMenu::ResumedURLSchemeEvent};
}
void LoginMenu::OnScriptDisable() {
    OV_Events::onUserRegistered -= {this, &LoginMenu::onUserRegistered};
    OV_Events::onCancelledLogin -= {this, &LoginMenu::onCancelledLogin};
    OV_Events::ResumedURLSchemeEvent -= {this, &LoginMenu::ResumedURLSchemeEvent};
}

void LoginMenu::SetupMenu() {
    Menu::SetupMenu();
    client().log("Loading login menu");
    if (auto* bar = Box_BottomBar::instance()) bar->Offer(false);
    auto* menus = MainMenuManager::instance();
    btnFacebookLogin->object().setActive(client().device->social->exists());
    btnLoginWithOthers->object().setActive(menus && menus->GetActiveObject(MenuType::LoginWithOthersMenu));
    if (isBot()) run(BotLoginBehaviour());
}

// ---- a person

void LoginMenu::onFacebookLogin() {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Show();
    Orvanta::LoginWithFacebook();
}

void LoginMenu::onLoginGuest() {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Show();
    OV_Auth::LoginAsGuest(answerTo(this, &LoginMenu::callBackAuthenticate), true).letGo();
}

void LoginMenu::onLoginWithOthers() {
    DestroyMenu();
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(MenuType::LoginWithOthersMenu);
}

// Comes before the reply reaches callBackAuthenticate, and after a login at the social network. Also for a session that
// is resumed, which leads to the hub by itself.
void LoginMenu::onUserRegistered(bool val) {
    if (!val || !bActive) return;
    client().log("User information loaded");
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(MenuType::MainMenu);
    if (auto* header = PlayerInfoSetter::instance()) header->UpdateProfile();
}

void LoginMenu::onCancelledLogin(bool) {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
    if (auto* message = Box_Message::instance())
        message->Show(nullptr, "ID_Error", "ID_ErrorFacebookLogin", MessageBoxType::OK, 0, true);
}

void LoginMenu::callBackAuthenticate(const WebRequest& request) {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
    if (request.responseCode != 200) return;
    if (rooms().connected()) rooms().me()->nickName = GlobalVariables::Player().Name();
    GlobalVariables::bInGame = false;
    if (auto* menus = MainMenuManager::instance()) menus->curMenuType = MenuType::None;
    if (auto* bar = Box_BottomBar::instance()) bar->GoBackToMain();
    GlobalVariables::bAuthorised = true;
}

void LoginMenu::OnFacebookLoggedIn(bool) {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
    Hide();
}

// ---- a bot

// Not a repeating call: entering a screen cancels those.
Routine LoginMenu::keepBotSignedIn() {
    while (true) {
        co_await seconds(10);
        CheckBotLogin();
    }
}

void LoginMenu::CheckBotLogin() {
    if (isBot() && !OV_User::LoggedIn()) run(BotLoginBehaviour());
}

Routine LoginMenu::BotLoginBehaviour() {
    co_await seconds(2);
    auto* bot = AIGameController::instance();
    if (!bot || bot->strUsername.empty() || bot->strPassword.empty()) co_return;
    if (auto* busy = Box_BusyIndicator::instance()) busy->Show();
    auto callback = answerTo(this, &LoginMenu::callBackAuthenticate);
    if (!bot->use_multiple_account) {
        OV_Auth::Authenticate(bot->strUsername, bot->strPassword, callback, true).letGo();
        co_return;
    }
    std::string name, password, device;
    bot->GetNextCredentials(name, password, device);
    OV_Auth::AuthenticateWithDevice(name, password, device, callback, true).letGo();
}

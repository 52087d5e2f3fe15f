#include "client/lobby/LoginMenu.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/lobby/PlayerInfoSetter.h"
#include "client/platform/Orvanta.h"
#include "client/rooms/AIGameController.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/HUDBox.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"

SCRIPT(LoginMenu, Menu, btnSignInWithApple, btnFacebookLogin, btnLoginGuest, btnLoginWithOthers, onSignInWithApple,
       onFacebookLogin, onLoginGuest, onLoginWithOthers)

static bool isBot() { return GlobalVariables::controllerType == ControllerType::Bot; }

void LoginMenu::Started() {
    Menu::Started();
    run(keepBotSignedIn());
}

void LoginMenu::OnScriptEnable() {
    OV_Events::onUserRegistered += {this, &LoginMenu::onUserRegistered};
    OV_Events::onSessionEnded += {this, &LoginMenu::onSessionEnded};
    OV_Events::onCancelledLogin += {this, &LoginMenu::onCancelledLogin};
    OV_Events::ResumedURLSchemeEvent += {this, &LoginMenu::ResumedURLSchemeEvent};
}

void LoginMenu::SetupMenu() {
    Menu::SetupMenu();
    client().log("Loading login menu");
    the<Box_BottomBar>().Offer(false);
    btnSignInWithApple->object().setActive(false);
    btnFacebookLogin->object().setActive(client().device->social->exists());
    btnLoginWithOthers->object().setActive(the<MainMenuManager>().GetActiveObject(MenuType::LoginWithOthersMenu));
    if (isBot()) run(BotLoginBehaviour());
}

// A table is left before. Elsewhere nothing stays open that was of that session.
void LoginMenu::onSessionEnded(bool bAtTable) {
    if (bAtTable) return;
    while (auto* box = HUDBox::Frontmost()) box->HUDBox::Hide(false);
    the<MainMenuManager>().CreateMenu(MenuType::LoginMenu);
}

// ---- a person

void LoginMenu::onFacebookLogin() {
    Notices::Veil();
    Orvanta::LoginWithFacebook();
}

void LoginMenu::onLoginGuest() {
    OV_Auth::LoginAsGuest(answerTo(this, &LoginMenu::callBackAuthenticate).veiled()).letGo();
}

void LoginMenu::onLoginWithOthers() { CreateNextMenu(MenuType::LoginWithOthersMenu); }

// Comes before the reply reaches callBackAuthenticate, and after a login at the social network. Also for a session that
// is resumed, which leads to the hub by itself.
void LoginMenu::onUserRegistered(bool val) {
    // What one player has read or half written is not left to the next.
    for (auto* field : client().root.below<TextField>(false)) field->set("");
    for (auto* box : client().root.below<HUDBox>(false)) box->Forget();
    if (!val || !bActive) return;
    client().log("User information loaded");
    Notices::Free();
    the<MainMenuManager>().CreateMenu(MenuType::MainMenu);
    the<PlayerInfoSetter>().UpdateProfile();
}

void LoginMenu::onCancelledLogin(bool) {
    Notices::Free();
    Notices::Tell("ID_Error", "ID_ErrorFacebookLogin");
}

void LoginMenu::callBackAuthenticate(const WebRequest& request) {
    if (request.responseCode == 0 && !isBot()) return Notices::Warn("ID_ServerUnreachable");
    if (request.responseCode != 200) return;
    if (rooms().connected()) rooms().me()->nickName = GlobalVariables::Player().Name();
    GlobalVariables::bInGame = false;
    the<MainMenuManager>().curMenuType = MenuType::None;
    the<Box_BottomBar>().GoBackToMain();
    GlobalVariables::bAuthorised = true;
}

void LoginMenu::OnFacebookLoggedIn(bool) {
    Notices::Free();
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
    auto& bot = the<AIGameController>();
    if (bot.strUsername.empty() || bot.strPassword.empty()) co_return;
    auto callback = answerTo(this, &LoginMenu::callBackAuthenticate).veiled();
    if (!bot.use_multiple_account) {
        OV_Auth::Authenticate(bot.strUsername, bot.strPassword, callback).letGo();
        co_return;
    }
    std::string name, password, device;
    bot.GetNextCredentials(name, password, device);
    OV_Auth::AuthenticateWithDevice(name, password, device, callback).letGo();
}

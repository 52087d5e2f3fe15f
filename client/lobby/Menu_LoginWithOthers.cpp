#include "client/lobby/Menu_LoginWithOthers.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Message.h"
#include "client/ui/MainMenuManager.h"
#include "online/rooms/RoomClient.h"

SCRIPT(Menu_LoginWithOthers, Menu, inputUsername, inputPassword, btnLogin, onLogin, onRegister)

void Menu_LoginWithOthers::Started() {
    Menu::Started();
    btnLogin->AddEventListener(object(), "onLogin");
}

void Menu_LoginWithOthers::onLogin() {
    const char* missing = inputUsername->text.empty()   ? "ID_UsernameValidation"
                          : inputPassword->text.empty() ? "ID_PasswordValidation"
                                                        : nullptr;
    if (missing) {
        if (auto* message = Box_Message::instance())
            message->Show(nullptr, "ID_Warning", missing, MessageBoxType::OK, 0, true);
        return;
    }
    if (auto* busy = Box_BusyIndicator::instance()) busy->ShowWithoutBackground();
    OV_Auth::Authenticate(inputUsername->text, inputPassword->text,
                          answerTo(this, &Menu_LoginWithOthers::callBackAuthenticate), true)
        .letGo();
}

void Menu_LoginWithOthers::callBackAuthenticate(const WebRequest& request) {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
    if (request.responseCode != 200) return;
    inputUsername->set("");
    inputPassword->set("");
    GlobalVariables::bAuthorised = true;
    DestroyMenu();
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(MenuType::MainMenu);
    rooms().me()->nickName = GlobalVariables::Player().Name();
}

void Menu_LoginWithOthers::onBack() {
    DestroyMenu();
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(MenuType::LoginMenu);
}
void Menu_LoginWithOthers::onRegister() {
    DestroyMenu();
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(MenuType::RegisterMenu);
}

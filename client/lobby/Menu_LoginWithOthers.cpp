#include "client/lobby/Menu_LoginWithOthers.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/ui/Notices.h"
#include "engine/storage/unicode.h"
#include "online/rooms/RoomClient.h"

SCRIPT(Menu_LoginWithOthers, Menu, inputUsername, inputPassword, btnLogin, btnRegister, onLogin, onRegister)

void Menu_LoginWithOthers::onLogin() {
    inputUsername->set(std::string(trimmed(inputUsername->text)));
    const char* missing = inputUsername->text.empty()   ? "ID_UsernameValidation"
                          : inputPassword->text.empty() ? "ID_PasswordValidation"
                                                        : nullptr;
    if (missing) {
        Notices::Warn(missing);
        return;
    }
    OV_Auth::Authenticate(inputUsername->text, inputPassword->text,
                          answerTo(this, &Menu_LoginWithOthers::callBackAuthenticate).awaited())
        .letGo();
}

void Menu_LoginWithOthers::callBackAuthenticate(const WebRequest& request) {
    if (request.responseCode == 0) return Notices::Warn("ID_ServerUnreachable");
    if (request.responseCode != 200) return;
    inputUsername->set("");
    inputPassword->set("");
    GlobalVariables::bAuthorised = true;
    CreateMainMenu();
    rooms().me()->nickName = GlobalVariables::Player().Name();
}

void Menu_LoginWithOthers::onBack() { CreateNextMenu(MenuType::LoginMenu); }
void Menu_LoginWithOthers::onRegister() { CreateNextMenu(MenuType::RegisterMenu); }

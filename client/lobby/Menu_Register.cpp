#include "client/lobby/Menu_Register.h"

#include "client/core/OV_Utility.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Message.h"
#include "client/ui/MainMenuManager.h"

SCRIPT(Menu_Register, Menu, inputName, inputUsername, inputEmail, inputPassword, inputConfirmPassword, btnRegister,
       onRegister)

static void show(const char* title, const char* text) {
    if (auto* message = Box_Message::instance()) message->Show(nullptr, title, text, MessageBoxType::OK, 0, true);
}

void Menu_Register::Started() {
    Menu::Started();
    btnRegister->AddEventListener(object(), "onRegister");
}

void Menu_Register::onRegister() {
    for (auto* field :
         {inputName.get(), inputUsername.get(), inputEmail.get(), inputPassword.get(), inputConfirmPassword.get()})
        if (field->text.empty()) return show("ID_Warning", "ID_FieldValidatoion");
    if (!OV_Utility::IsValidEmailAddress(inputEmail->text)) return show("ID_Error", "ID_ValidateEmail");
    if (inputPassword->text != inputConfirmPassword->text) return show("ID_Error", "ID_ValidatePassword");
    if (auto* busy = Box_BusyIndicator::instance()) busy->ShowWithoutBackground();
}

void Menu_Register::callBackRegister(int status) {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
    if (status == 403) return show("ID_Warning", "ID_Message_UserAlreadyExist");
    if (status != 200) return show("ID_Error", "ID_Message_RegistrationFailed");
    for (auto* field :
         {inputName.get(), inputUsername.get(), inputEmail.get(), inputPassword.get(), inputConfirmPassword.get()})
        field->set("");
    DestroyMenu();
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(MenuType::MainMenu);
    show("ID_Successful", "ID_RegistrationSuccessful");
}

void Menu_Register::onBack() {
    DestroyMenu();
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(MenuType::LoginWithOthersMenu);
}

#include "client/lobby/Menu_Register.h"

#include "client/core/OV_Utility.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"

SCRIPT(Menu_Register, Menu, inputName, inputUsername, inputEmail, inputPassword, inputConfirmPassword, btnRegister,
       onRegister)

void Menu_Register::onRegister() {
    for (auto* field :
         {inputName.get(), inputUsername.get(), inputEmail.get(), inputPassword.get(), inputConfirmPassword.get()})
        if (field->text.empty()) return Notices::Tell("ID_Warning", "ID_FieldValidatoion");
    if (!OV_Utility::IsValidEmailAddress(inputEmail->text)) return Notices::Tell("ID_Error", "ID_ValidateEmail");
    if (inputPassword->text != inputConfirmPassword->text) return Notices::Tell("ID_Error", "ID_ValidatePassword");
    Notices::Busy();
}

void Menu_Register::callBackRegister(int status) {
    Notices::Free();
    if (status == 403) return Notices::Tell("ID_Warning", "ID_Message_UserAlreadyExist");
    if (status != 200) return Notices::Tell("ID_Error", "ID_Message_RegistrationFailed");
    for (auto* field :
         {inputName.get(), inputUsername.get(), inputEmail.get(), inputPassword.get(), inputConfirmPassword.get()})
        field->set("");
    DestroyMenu();
    the<MainMenuManager>().CreateMenu(MenuType::MainMenu);
    Notices::Tell("ID_Successful", "ID_RegistrationSuccessful");
}

void Menu_Register::onBack() {
    DestroyMenu();
    the<MainMenuManager>().CreateMenu(MenuType::LoginWithOthersMenu);
}

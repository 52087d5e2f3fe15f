/*
 * Checks a sign-up form field by field and reports how a registration went. The outcome arrives
 * either as a status code in callbackRegister or as a bool that callBackSignup stores and
 * CheckForDataLoaded waits for. Both ways call Notices::Free before their message, and both clear
 * the form on success but keep it on failure, so what was typed can be corrected.
 */
#include "client/leftovers/RegistrationMenu.h"

#include "client/core/OV_Utility.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"

SCRIPT(RegistrationMenu, Menu, inputFullName, inputUsername, inputEmail, inputPassword, inputPasswordConfirm,
       btnRegister, onRegister)

static void show(const char* title, const char* text, SceneObject* listener = nullptr) {
    Notices::Message(listener, title, text, MessageBoxType::OK, 0);
}

void RegistrationMenu::onRegister() {
    // The first check that fails ends the method, so one message is shown at a time.
    if (inputFullName->text.empty()) return show("ID_Error", "ID_Message_ValidationFullName");
    if (inputUsername->text.empty()) return show("ID_Error", "ID_Message_UsernameCantEmpty");
    if (!OV_Utility::IsValidEmailAddress(inputEmail->text)) return show("ID_Error", "ID_Message_EmailNotValid");
    // Emptiness is tested as well because two empty password fields would match.
    if (inputPassword->text.empty() || inputPassword->text != inputPasswordConfirm->text)
        return show("ID_Error", "ID_Message_ValidatePassword");
    Notices::Veil();
}

void RegistrationMenu::clear() {
    for (auto* field :
         {inputFullName.get(), inputUsername.get(), inputEmail.get(), inputPassword.get(), inputPasswordConfirm.get()})
        field->set("");
}

void RegistrationMenu::callbackRegister(int status) {
    Notices::Free();
    // This has to come before the general test below, which would report 403 as a plain failure.
    if (status == 403) return show("ID_Warning", "ID_Message_UserAlreadyExist");
    if (status != 200) return show("ID_Error", "ID_Message_RegistrationFailed");
    clear();
    the<MainMenuManager>().CreateMenu(MenuType::MainMenu);
    show("ID_Successful", "ID_RegistrationSuccessful");
}

void RegistrationMenu::callBackSignup(bool val) {
    bDataLoaded = true;
    bSignupStatus = val;
}

Routine RegistrationMenu::CheckForDataLoaded() {
    // bSignupStatus means something only after callBackSignup has run, so it is read after this
    // wait.
    const until loaded{[this] { return bDataLoaded; }};
    co_await loaded;
    Notices::Free();
    if (!bSignupStatus) {
        show("ID_Error", "ID_ErrorRegistration", &object());
        co_return;
    }
    show("ID_Successful", "ID_RegistrationSuccessful");
    Hide();
    clear();
    client().log("New user signup successfully");
}

void RegistrationMenu::onBack() {
    Menu::onBack();
    the<MainMenuManager>().CreateMenu(MenuType::LoginMenu);
}

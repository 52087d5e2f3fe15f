/*
 * Takes the sign-up form through its checks, asks the back-end for an account and then hands over
 * to the sign-in screen. onRegister stops with a notice at the first check that fails; otherwise
 * the answer arrives in callBackRegister. Only a 200 empties the form, so after a refusal the
 * player can correct what was typed.
 */
#include "client/lobby/Menu_Register.h"

#include "client/account/OV_User.h"
#include "client/core/Asking.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Menu_LoginWithOthers.h"
#include "client/ui/Notices.h"
#include "engine/storage/unicode.h"

SCRIPT(Menu_Register, Menu, inputName, inputUsername, inputEmail, inputPassword, inputConfirmPassword, btnRegister,
       onRegister)

void Menu_Register::onRegister() {
    // The two passwords are not trimmed: a space at either end counts as part of them. A name of
    // nothing but blanks becomes empty here and so fails the next check.
    for (auto* field : {inputName.get(), inputUsername.get(), inputEmail.get()})
        field->set(std::string(trimmed(field->text)));
    for (auto* field :
         {inputName.get(), inputUsername.get(), inputEmail.get(), inputPassword.get(), inputConfirmPassword.get()})
        if (field->text.empty()) return Notices::Tell("ID_Warning", "ID_FieldValidatoion");
    if (!OV_Utility::IsValidEmailAddress(inputEmail->text)) return Notices::Tell("ID_Error", "ID_ValidateEmail");
    if (inputPassword->text != inputConfirmPassword->text) return Notices::Tell("ID_Error", "ID_ValidatePassword");
    OV_User::RegisterNewUser(inputName->text, inputUsername->text, inputEmail->text, inputPassword->text, "", "",
                             answerTo(this, &Menu_Register::callBackRegister).quietly().veiled())
        .letGo();
}

void Menu_Register::callBackRegister(const WebRequest& request) {
    if (request.responseCode == 403) return Notices::Tell("ID_Warning", "ID_Message_UserAlreadyExist");
    if (request.responseCode != 200)
        return Notices::Tell("ID_Error", isAnswered(request) ? request.text : "ID_Message_RegistrationFailed");
    // The sign-in screen goes on: if the line is lost now, name and password stand there.
    auto& signIn = the<Menu_LoginWithOthers>();
    // Both values have to be handed over before the loop below empties the fields they are read
    // from.
    signIn.inputUsername->set(inputUsername->text);
    signIn.inputPassword->set(inputPassword->text);
    for (auto* field :
         {inputName.get(), inputUsername.get(), inputEmail.get(), inputPassword.get(), inputConfirmPassword.get()})
        field->set("");
    onBack();
    signIn.onLogin();
    Notices::Tell("ID_Successful", "ID_RegistrationSuccessful");
}

void Menu_Register::onBack() { CreateNextMenu(MenuType::LoginWithOthersMenu); }

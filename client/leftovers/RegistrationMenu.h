#pragma once
#include "client/ui/Menu.h"

class TextField;

// An older form to sign up. It checks its fields and sends nothing; the lobby has Menu_Register.
class RegistrationMenu : public Menu {
public:
    void onBack() override;
    void onRegister();
    void callbackRegister(int status);
    void callBackSignup(bool val);
    Routine CheckForDataLoaded() override;

    Ref<TextField> inputFullName, inputUsername, inputEmail, inputPassword, inputPasswordConfirm;
    Ref<UI_Button> btnRegister;
    bool bSignupStatus = false;

private:
    void clear();
};

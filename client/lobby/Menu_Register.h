#pragma once
#include "client/ui/Menu.h"

// A sign-up form. It checks its fields; accounts are made elsewhere.
class Menu_Register : public Menu {
public:
    void onBack() override;
    void onRegister();
    void callBackRegister(int status);

    Ref<TextField> inputName, inputUsername, inputEmail, inputPassword, inputConfirmPassword;
    Ref<UI_Button> btnRegister;
};

#pragma once
#include "client/core/Request.h"
#include "client/ui/Menu.h"

// Signs up: opens an account with a user name and a password, and signs in to it.
class Menu_Register : public Menu {
public:
    void onBack() override;
    void onRegister();
    void callBackRegister(const WebRequest& request);

    Ref<TextField> inputName, inputUsername, inputEmail, inputPassword, inputConfirmPassword;
    Ref<UI_Button> btnRegister;
};

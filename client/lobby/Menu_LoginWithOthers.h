#pragma once
#include "client/core/Request.h"
#include "client/ui/Menu.h"

// Signs in with a user name and a password.
class Menu_LoginWithOthers : public Menu {
public:
    void onBack() override;
    void onLogin();
    void onRegister();
    void onTelenorConnectLogin() {}
    void callBackAuthenticate(const WebRequest& request);

    Ref<TextField> inputUsername, inputPassword;
    Ref<UI_Button> btnLogin, btnRegister;
};

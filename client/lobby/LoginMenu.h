#pragma once
#include "client/core/Request.h"
#include "client/ui/Menu.h"
#include "engine/storage/json.h"

// The ways in: as a guest of this device, by the social network, or with a user name. A bot signs itself in here.
class LoginMenu : public Menu {
public:
    void SetupMenu() override;
    void Started() override;
    void OnScriptEnable() override;

    void onFacebookLogin();
    void onLoginGuest();
    void onLoginWithOthers();
    void onTelenorConnect() {}
    void onSignInWithApple() {}

    void callBackAuthenticate(const WebRequest& request);
    void onUserRegistered(bool val);
    void onCancelledLogin(bool val);
    void onSessionEnded(bool bAtTable);
    void ResumedURLSchemeEvent(const Json&) {}
    void OnFacebookLoggedIn(bool val);

    void CheckBotLogin();
    Routine BotLoginBehaviour();

    Ref<UI_Button> btnSignInWithApple, btnFacebookLogin, btnLoginGuest, btnLoginWithOthers;

private:
    Routine keepBotSignedIn();
};

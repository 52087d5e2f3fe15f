#pragma once
#include "client/core/MenuType.h"
#include "client/core/Request.h"
#include "client/ui/HUDBox.h"

// The start of the lobby: names the device, resumes the saved session and opens the first screen.
class Box_SSOLogin : public HUDBox {
public:
    static Box_SSOLogin* instance() { return sceneSingleton<Box_SSOLogin>(); }

    void GetUniqueIDForMobile();
    void Authorize();
    virtual void callbackAuthorize(const WebRequest& request);
    void ShowReconnectionBox();  // until it is answered
    void CreateMainMenu();
    void CreateLoginMenu();
    bool isAuthorised() const;
    void callbackUpdateReferralCode(const WebRequest& request);
    void onMessageBoxOKClicked(int returnedCode);
    void onMessageBoxCancelledClicked(int returnedCode);

    using HUDBox::Hide;
    void Hide() override;
    void Started() override;

    Ref<FontSelector> txtStatus;
    Ref<SceneObject> objLogo;  // until the first screen is there

private:
    void CreateFirstMenu(MenuType type);
    std::string strError;
    Schedule::Call asking = 0;
};

#include "client/lobby/Box_SSOLogin.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_OfflineCacheManager.h"
#include "client/core/OV_Profile.h"
#include "client/lobby/PlayerInfoSetter.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/rooms/AIGameController.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"

SCRIPT(Box_SSOLogin, HUDBox, txtStatus, objLogo, onMessageBoxOKClicked, onMessageBoxCancelledClicked)

enum { ToLogin = 3, Again = 4, Quit = 5 };

void Box_SSOLogin::Started() {
    objLogo->setActive(!GlobalVariables::bAuthorised);
    the<Box_BottomBar>().Offer(GlobalVariables::bAuthorised);
    if (the<AIGameController>().controllerType == ControllerType::Bot) {
        CreateLoginMenu();
        OV_Events::FireAdvertisingIDRetrievedEvent(GlobalVariables::advertisingId);
        return;
    }
    GetUniqueIDForMobile();
}

void Box_SSOLogin::GetUniqueIDForMobile() {
    client().log("Getting UDID for Mobile");
    auto& device = *client().device;
    std::string& id = GlobalVariables::advertisingId;
    if (id.empty()) id = OV_Profile::GuestDevice;
    device.advertisingId([](const std::string& answer) {  // perhaps late, when an account hangs on the other one
        if (!answer.empty() && OV_Profile::GuestDevice().empty())
            GlobalVariables::advertisingId = OV_Config::KnownAs(answer);
    });
    if (id.empty()) {
        client().log(device.uniqueId.empty() ? "Game : Getting Device ID" : "Game : Getting System UDID");
        const std::string own = device.uniqueId.empty() ? OV_NativeWrapper::DeviceID() : device.uniqueId;
        if (!own.empty()) id = OV_Config::KnownAs(own);
    }
    if (!GlobalVariables::bAuthorised) {
        if (id.find_first_not_of(" \t\n") == id.npos)
            callLater(2, [this] { Authorize(); });
        else
            Authorize();
    }
    OV_Events::FireAdvertisingIDRetrievedEvent(id);
}

void Box_SSOLogin::Authorize() {
    OV_Auth::Authorize(answerTo(this, &Box_SSOLogin::callbackAuthorize).veiled()).letGo();
}

void Box_SSOLogin::callbackAuthorize(const WebRequest& request) {
    strError.clear();
    const long status = request.responseCode;
    if (status == 200) {
        client().log("Player authorized!");
        GlobalVariables::bAuthorised = true;
        OV_Events::FireUserAuthorisedEvent(true);
        const std::string name = GlobalVariables::Player().Name();
        txtStatus->Text(translated("Welcome {0}", {name}));
        Show();
        callLater(2, [this] { Hide(); });
        the<OV_OfflineCacheManager>().SyncAllOfflineCaches();
        the<PlayerInfoSetter>().UpdateProfile();
        callLater(1, [this] { CreateMainMenu(); });
    } else if (status == 500) {
        callLater(2, [this] { Authorize(); });
    } else if (status >= 401) {
        callLater(2, [this] {
            if (!GlobalVariables::bInGame)
                CreateFirstMenu(OV_User::LoggedIn() ? MenuType::MainMenu : MenuType::LoginMenu);
        });
        OV_Profile::User = "";
        OV_Profile::Player = "";
        OV_Events::FireUserAuthorisedEvent(false);
    } else {
        strError = "ID_ServerUnreachable";
        ShowReconnectionBox();
    }
}

void Box_SSOLogin::ShowReconnectionBox() {
    const std::string text = translated(strError) + "\n\n" + translated("ID_TryAgainQuestion");
    cancelCall(asking);
    // Another message may be open, or take the place of this one.
    asking =
        callEvery(0, 1, [this, text] { Notices::Message(&object(), "ID_Warning", text, MessageBoxType::OK, Again); });
}

void Box_SSOLogin::onMessageBoxOKClicked(int returnedCode) {
    cancelCall(asking);
    if (returnedCode == ToLogin) CreateLoginMenu();
    if (returnedCode == Again) Authorize();
    if (returnedCode == Quit) client().quit();
}
void Box_SSOLogin::onMessageBoxCancelledClicked(int returnedCode) {
    if (returnedCode == Quit) client().quit();
}

void Box_SSOLogin::Hide() {
    HUDBox::Hide();
    OV_Events::FireConfigurationsLoaded(true);
}

void Box_SSOLogin::CreateFirstMenu(MenuType type) {
    the<MainMenuManager>().CreateMenu(type);
    objLogo->tweenAlpha(0, 0.2f);
}
void Box_SSOLogin::CreateMainMenu() { CreateFirstMenu(MenuType::MainMenu); }
void Box_SSOLogin::CreateLoginMenu() { CreateFirstMenu(MenuType::LoginMenu); }

bool Box_SSOLogin::isAuthorised() const { return GlobalVariables::bAuthorised; }
void Box_SSOLogin::callbackUpdateReferralCode(const WebRequest&) {}

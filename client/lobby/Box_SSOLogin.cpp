#include "client/lobby/Box_SSOLogin.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_OfflineCacheManager.h"
#include "client/core/OV_Profile.h"
#include "client/lobby/PlayerInfoSetter.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/rooms/AIGameController.h"
#include "client/text/MMText.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Message.h"
#include "client/ui/MainMenuManager.h"
#include "engine/device/device.h"

SCRIPT(Box_SSOLogin, HUDBox, txtStatus, objLogo, onMessageBoxOKClicked, onMessageBoxCancelledClicked)

enum Answer { ToLogin = 3, Again = 4, Quit = 5 };

void Box_SSOLogin::Started() {
    if (objLogo) objLogo->setActive(!GlobalVariables::bAuthorised);
    if (auto* bar = Box_BottomBar::instance()) bar->Offer(GlobalVariables::bAuthorised);
    auto* bot = AIGameController::instance();
    if (bot && bot->controllerType == ControllerType::Bot) {
        CreateLoginMenu();
        OV_Events::FireAdvertisingIDRetrievedEvent(GlobalVariables::advertisingId);
        return;
    }
    GetUniqueIDForMobile();
}

void Box_SSOLogin::GetUniqueIDForMobile() {
    client().log("Getting UDID for Mobile");
    auto& device = *client().device;
    device.advertisingId([](const std::string& id) {
        if (!id.empty()) GlobalVariables::advertisingId = id;
    });
    std::string& id = GlobalVariables::advertisingId;
    if (id.empty()) {
        client().log(device.uniqueId.empty() ? "Game : Getting Device ID" : "Game : Getting System UDID");
        id = device.uniqueId.empty() ? OV_NativeWrapper::DeviceID() : device.uniqueId;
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
    if (auto* busy = Box_BusyIndicator::instance()) busy->Show();
    OV_Auth::Authorize(answerTo(this, &Box_SSOLogin::callbackAuthorize), true).letGo();
}

void Box_SSOLogin::callbackAuthorize(const WebRequest& request) {
    strError.clear();
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
    const long status = request.responseCode;
    if (status == 200) {
        client().log("Player authorized!");
        GlobalVariables::bAuthorised = true;
        OV_Events::FireUserAuthorisedEvent(true);
        if (txtStatus) {
            const std::string name = MMText::shownText(GlobalVariables::Player().Name());
            txtStatus->SetText("Welcome " + name, false);
        }
        Show();
        callLater(2, [this] { Hide(); });
        if (auto* offline = OV_OfflineCacheManager::instance()) offline->SyncAllOfflineCaches();
        if (auto* header = PlayerInfoSetter::instance()) header->UpdateProfile();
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
    auto* texts = Localisation::instance();
    auto* message = Box_Message::instance();
    if (!texts || !message) return;
    const std::string text = texts->GetText(strError) + "\n\n" + texts->GetText("ID_TryAgainQuestion");
    cancelCall(asking);
    // Another message may be open, or take the place of this one.
    asking = callEvery(0, 1, [this, message = Ref<Box_Message>(message), text] {
        if (message) message->Show(&object(), "ID_Warning", text, MessageBoxType::OK, Again, true);
    });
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
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(type);
    if (objLogo) objLogo->tweenAlpha(0, 0.2f);
}
void Box_SSOLogin::CreateMainMenu() { CreateFirstMenu(MenuType::MainMenu); }
void Box_SSOLogin::CreateLoginMenu() { CreateFirstMenu(MenuType::LoginMenu); }

bool Box_SSOLogin::isAuthorised() const { return GlobalVariables::bAuthorised; }
void Box_SSOLogin::callbackUpdateReferralCode(const WebRequest&) {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
}

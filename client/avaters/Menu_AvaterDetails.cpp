#include "client/avaters/Menu_AvaterDetails.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/ui/Box_Message.h"
#include "client/ui/MainMenuManager.h"

SCRIPT(Menu_AvaterDetails, Menu, status, btnBuy, btnUse, genericAvater, onBuy, onUse)

void Menu_AvaterDetails::SetupMenu() {
    Menu::SetupMenu();
    if (GlobalVariables::avater) avater = *GlobalVariables::avater;
    CheckAvater();
    genericAvater->Show(avater);
}

void Menu_AvaterDetails::CheckAvater() {
    const auto shown = status->Show(avater, false);
    btnBuy->object().setActive(shown == AvaterStatus::ForSale);
    btnUse->object().setActive(shown == AvaterStatus::Bought);
    if (shown != AvaterStatus::Bought) return;
    btnUse->object().scale = {};
    btnUse->object().tweenScale(1, 0.5f).ease(Ease::outQuart).after(0.5);
}

void Menu_AvaterDetails::onBuy() {
    if (avater.gems <= 0 || GlobalVariables::Player().gems < avater.gems) {
        the<Box_Message>().Show(&object(), "ID_Warning", "ID_NotEnoughCredits", MessageBoxType::OK, -1, true);
        return;
    }
    btnBuy->object().setActive(false);
    OV_Avater::BuyAvater(avater.my_id, {"", "", ""}, "gems",
                         answerTo(this, &Menu_AvaterDetails::callbackBuyAvater).awaited())
        .letGo();
}

// The reply leaves the signed-in player as he was, who would be offered the same avatar again.
void Menu_AvaterDetails::callbackBuyAvater(const WebRequest& request) {
    if (request.responseCode != 200) return CheckAvater();
    OV_Player::GetPlayerInfo(answerTo(this, [this](const WebRequest&) { CheckAvater(); })).letGo();
}

void Menu_AvaterDetails::onUse() {
    OV_Profile::AvaterID = avater.my_id;
    OV_Profile::Avater = avater.toJson();
    OV_Profile::AvaterURL = avater.content_url;
    CheckAvater();
}

void Menu_AvaterDetails::onBack() {
    genericAvater->Hide();
    DestroyMenu();
    the<MainMenuManager>().CreateMenu(MenuType::AvatersMenu);
}

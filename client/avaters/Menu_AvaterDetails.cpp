/*
 * Lets the player buy or wear the avatar chosen in the list. CheckAvater derives the buttons from
 * the status and is called again after each purchase or change, so they follow the stored state.
 * Buying runs as a task: order, then a refresh of the player, then CheckAvater.
 */
#include "client/avaters/Menu_AvaterDetails.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/payments/OV_IAPManager.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"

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
    // The button grows from nothing, after half a second's wait.
    btnUse->object().scale = {};
    btnUse->object().tweenScale(1, 0.5f).ease(Ease::outQuart).after(0.5);
}

void Menu_AvaterDetails::onBuy() {
    // Avatars are bought with gems alone, so one without a price in gems is refused as well.
    if (avater.gems <= 0 || GlobalVariables::Player().gems < avater.gems) {
        Notices::Warn("ID_NotEnoughCredits");
        return;
    }
    // Hidden during the order, so that a second tap cannot order twice; CheckAvater brings it back
    // if the order fails.
    btnBuy->object().setActive(false);
    runBuy(avater).letGo();
}

// Takes the avatar by value, since the task goes on after onBuy has returned.
Task<> Menu_AvaterDetails::runBuy(OV_Avater chosen) {
    const Waiting sign(Waiting::Sign);
    auto ordering = the<OV_IAPManager>().Order("avater", chosen.my_id, "gems", chosen.gems);
    const WebRequest reply = co_await std::move(ordering);
    callbackBuyAvater(reply);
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
    // The status is now Using, which hides both buttons.
    CheckAvater();
}

void Menu_AvaterDetails::onBack() {
    genericAvater->Hide();
    DestroyMenu();
    the<MainMenuManager>().CreateMenu(MenuType::AvatersMenu);
}

/*
 * Opens the payment page in the browser and finds out afterwards whether gems have come. bPaying
 * spans the time from Show to Hide, and each return to the app within it looks the player up. A
 * good reply closes the box, with congratulations only if the gems have grown.
 */
#include "client/payments/Box_Hiypay.h"

#include "client/account/OV_Player.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/payments/HiyPay.h"
#include "client/payments/OV_IAPManager.h"
#include "engine/device/device.h"

SCRIPT(Box_Hiypay, HUDBox)

void Box_Hiypay::Show(OV_Telecom channel) {
    HUDBox::Show();
    telecom = std::move(channel);
    // Copied, so that the congratulation names this pack even if another is chosen meanwhile.
    if (GlobalVariables::iapItem) pack = *GlobalVariables::iapItem;
    bPaying = true;
    Json query = HiyPay::queryFor(telecom);
    query["scheme"] = the<OV_Config>().uriScheme;
    openPage(query).letGo();
}

// A browser remembers addresses, so this one holds a pass for the payment in place of the session.
Task<> Box_Hiypay::openPage(Json query) {
    auto asked = OV_Resource::request("GetPagePass").post("/payment/pass", Json::object(), Reply().veiled());
    const WebRequest reply = co_await std::move(asked);
    const std::string pass = OV_Utility::ParseString(OV_Resource::LoadJObject(reply.text), "pass");
    if (reply.responseCode != 200 || pass.empty()) co_return;
    query["x-auth-token"] = pass;
    client().device->open(PaymentPage::addressOf("/v1/payment/hiypay/web", query));
}

void Box_Hiypay::Hide() {
    HUDBox::Hide();
    bPaying = false;
}

void Box_Hiypay::paused(bool away) {
    if (away || !bPaying) return;
    // Noted before the lookup, to compare with the count after it: from 100 to 150 congratulates,
    // from 100 to 100 only closes.
    playerOldGems = GlobalVariables::Player().gems;
    lookUp().letGo();
}

// A phone that wakes has no line yet.
Task<> Box_Hiypay::lookUp() {
    auto asking = untilAnswered([] { return OV_Player::GetPlayerInfo(Reply().quietly()); });
    const WebRequest reply = co_await std::move(asking);
    // The box may have been closed during the wait; its reply is then dropped.
    if (bPaying) callbackRefreshPlayerInfo(reply);
}

void Box_Hiypay::callbackRefreshPlayerInfo(const WebRequest& reply) {
    if (reply.responseCode != 200) return;
    // Also clears bPaying, so a second lookup still under way cannot congratulate again.
    Hide();
    if (GlobalVariables::Player().gems > playerOldGems) OV_IAPManager::Congratulate(pack.gems);
}

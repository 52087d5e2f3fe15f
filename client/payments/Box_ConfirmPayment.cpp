/*
 * Shows the pack's price and the player's number, and on confirming charges the pack to a Telenor
 * bill. Each charge carries a payment id that outlives a try without an answer, so pressing again
 * repeats the same charge and does not begin a second one. An answer of either kind clears the id,
 * and success closes the box, shows the award and fetches the player anew.
 */
#include "client/payments/Box_ConfirmPayment.h"

#include <fmt/format.h>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/payments/OV_IAPManager.h"
#include "client/payments/OV_TelenorPayment.h"
#include "client/ui/Notices.h"

SCRIPT(Box_ConfirmPayment, HUDBox, txtConfirm, txtPhoneNum, btnConfirm, onConfirm)

void Box_ConfirmPayment::Show(TelecomType type) {
    HUDBox::Show();
    telecomType = type;
    const OV_User& user = GlobalVariables::User();
    // Kinds other than these three, MyTel among them, show an empty number.
    txtPhoneNum->Text(type == TelecomType::MPT       ? user.ph_mpt
                      : type == TelecomType::Telenor ? user.ph_telenor
                      : type == TelecomType::Ooredoo ? user.ph_ooredoo
                                                     : "");
    const auto& pack = GlobalVariables::iapItem;
    txtConfirm->Text(translated("ID_TelenorPaymentConfirm", {fmt::format("{}", pack ? pack->localised_price : 0)}));
}

void Box_ConfirmPayment::onConfirm() {
    // Telenor alone is charged from here. The other kinds just close the box, except MyTel, where
    // the press does nothing.
    if (telecomType == TelecomType::Telenor)
        charge().letGo();
    else if (telecomType != TelecomType::MyTel)
        Hide();
}

Task<> Box_ConfirmPayment::charge() {
    // The order matters: without a pack the test stops before the flag is set, else it would stay
    // set and block later charges. A second press during a charge ends here too.
    if (!GlobalVariables::iapItem || std::exchange(bCharging, true)) co_return;
    // A copy, as another pack may be chosen while the reply is awaited.
    const OV_IAP pack = *GlobalVariables::iapItem;
    // A new id for a first try, after an answered one, or for another pack. If pack A gets no
    // answer, a second press for A sends the same id, while a press for B makes a new one.
    if (payment.empty() || chargedPack != pack.sku) payment = OV_Config::GenerateUniqueID(20);
    chargedPack = pack.sku;
    auto charging = OV_TelenorPayment::DirectCharging(the<OV_Config>().telenorPaymentConfig, Json::object(),
                                                      pack.telenor_product_code, GlobalVariables::User().ph_telenor,
                                                      static_cast<int>(pack.localised_price), 0, pack.gems, 0, payment,
                                                      Reply().quietly().veiled());
    const WebRequest reply = co_await std::move(charging);
    bCharging = false;
    const bool bAnswered = isAnswered(reply);
    if (bAnswered) payment.clear();
    if (!bAnswered && !reply.text.starts_with("ID_")) {  // with such a word nothing was charged
        Notices::Toast("ID_ChargeUnanswered");
        co_return;
    }
    if (reply.responseCode == 200) {
        Hide();
        the<OV_IAPManager>().ShowAwardMessage(pack);
        OV_Player::GetPlayerInfo().letGo();
        co_return;
    }
    // Without a message field the reply's own text is shown, which is how a word with ID_ reaches
    // the player.
    const std::string message = OV_Utility::ParseString(OV_Resource::LoadJObject(reply.text), "message");
    Notices::Toast(message.empty() ? reply.text : message);
}

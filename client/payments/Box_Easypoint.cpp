/*
 * Shows the bonus coins for the chosen pack and sends the typed voucher code together with the
 * pack's price. An accepted reply empties the field and closes the box; the back button leads to
 * the payment providers.
 */
#include "client/payments/Box_Easypoint.h"

#include "client/catalogue/OV_IAP.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_PaymentProviders.h"
#include "client/payments/EasyPoint.h"
#include "client/ui/Notices.h"

SCRIPT(Box_Easypoint, HUDBox, btnSubmit, txtBonus, inputCodes, onSubmit)

void Box_Easypoint::Show() {
    HUDBox::Show();
    const auto& pack = GlobalVariables::iapItem;
    // Three tenths of the pack's coins: 1000 give 300. The text drops a fraction, so 55 coins,
    // with a bonus of 16.5, show 16.
    bonus = static_cast<float>(pack ? pack->credits : 0) * 0.3f;
    txtBonus->Text(translated("ID_EasypointBonus", {std::to_string(static_cast<int>(bonus)), "coins"}));
}

void Box_Easypoint::onSubmit() {
    const auto& pack = GlobalVariables::iapItem;
    if (!pack) return;
    EasyPoint::RedeemEasypoints(inputCodes->Text(), static_cast<int>(pack->localised_price),
                                answerTo(this, &Box_Easypoint::callBackRedeem));
    Notices::Warn("ID_CodesNotTaken");
}

void Box_Easypoint::onBack() {
    HUDBox::onBack();
    client().log("Hiding payment details!");
    the<Box_PaymentProviders>().Show();
}

void Box_Easypoint::callBackRedeem(const WebRequest& reply) {
    // The web status and the service's own code both have to report success; otherwise the typed
    // code stays in the field.
    if (reply.responseCode != 200 || EasyPoint(OV_Resource::LoadJObject(reply.text)).ResCode != "00") return;
    inputCodes->Text("");
    Hide();
}

/*
 * Offers either the Vaziz button or the three bill buttons, as the configuration says, and leads
 * from there to Box_PaymentProviders. The Show variants store the pack's id or the price, amount
 * and type before the player chooses.
 */
#include "client/payments/Box_PaymentMode.h"

#include "client/core/OV_Config.h"
#include "client/payments/Box_PaymentProviders.h"

SCRIPT(Box_PaymentMode, HUDBox, btnVaziz, btnOoredooBill, btnTelenorBill, btnMPTBill, onProvider)
SCRIPT(btnIAP, PoolObject, txtTitle, txtDescription, txtPrice, btnBuy, onBuy)

void Box_PaymentMode::Started() {
    const bool bVaziz = the<OV_Config>().bVazizStore;
    btnVaziz->object().setActive(bVaziz);
    // The opposite of the Vaziz button, so the two kinds are not offered together.
    for (auto* bill : {btnOoredooBill.get(), btnTelenorBill.get(), btnMPTBill.get()}) bill->object().setActive(!bVaziz);
}
void Box_PaymentMode::Show(std::string iap) {
    HUDBox::Show();
    iapID = std::move(iap);
}
void Box_PaymentMode::Show(int forPrice, int forAmount, ShopItemType ofType) {
    price = forPrice;
    amount = forAmount;
    type = ofType;
    HUDBox::Show();
}

// All these ways are offered there now.
void Box_PaymentMode::onProvider() {
    Hide();
    the<Box_PaymentProviders>().Show();
}

void btnIAP::onBuy() {}

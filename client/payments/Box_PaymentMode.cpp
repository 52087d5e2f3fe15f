#include "client/payments/Box_PaymentMode.h"

#include "client/core/OV_Config.h"

SCRIPT(Box_PaymentMode, HUDBox, btnVaziz, btnOoredooBill, btnTelenorBill, btnMPTBill)
SCRIPT(btnIAP, PoolObject, txtTitle, txtDescription, txtPrice, btnBuy, onBuy)

void Box_PaymentMode::Started() {
    btnVaziz->AddEventListener(object(), "onVaziz");
    btnOoredooBill->AddEventListener(object(), "onOoredoo");
    btnTelenorBill->AddEventListener(object(), "onTelenor");
    btnMPTBill->AddEventListener(object(), "onMPT");
    const bool bVaziz = OV_Config::instance()->bVazizStore;
    btnVaziz->object().setActive(bVaziz);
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

void btnIAP::Started() { btnBuy->AddEventListener(object(), "onBuy"); }
void btnIAP::onBuy() {}

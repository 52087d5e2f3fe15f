#pragma once
#include "client/catalogue/OV_IAP.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/HUDBox.h"
#include "client/ui/PoolObject.h"

// An older choice of ways to pay, and its button for a pack. No screen opens them.
class Box_PaymentMode : public HUDBox {
public:
    static Box_PaymentMode* instance() { return sceneSingleton<Box_PaymentMode>(); }

    using HUDBox::Show;
    void Show(std::string iap);
    void Show(int forPrice, int forAmount, ShopItemType ofType);
    void Started() override;
    void onProvider();

    Ref<UI_Button> btnVaziz, btnOoredooBill, btnTelenorBill, btnMPTBill;
    int price = 0, amount = 0;
    ShopItemType type = ShopItemType::Gems;
    std::string iapID;
};

class btnIAP : public PoolObject {
public:
    void Initialise(OV_IAP pack) { iap = std::move(pack); }
    void onBuy();

    Ref<FontSelector> txtTitle, txtDescription, txtPrice;
    Ref<UI_Button> btnBuy;
    OV_IAP iap;
};

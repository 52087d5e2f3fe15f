#pragma once
#include "client/ui/HUDBox.h"

// The opened bank: coins and gems go in and out.
class Box_BankOpened : public HUDBox {
public:
    static Box_BankOpened* instance() { return sceneSingleton<Box_BankOpened>(); }

    void onWithdrawCoins();
    void onWithdrawGems();
    void onDepositCoins();
    void onDepositGems();

    Ref<UI_Button> btnWithdrawCoins, btnWithdrawGems, btnDepositCoins, btnDepositGems;
};

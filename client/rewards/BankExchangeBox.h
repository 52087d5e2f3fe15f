#pragma once
#include "client/account/OV_Player.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_Slider.h"

// Moves money between the player's purse and his bank, in steps that a slider chooses.
class BankExchangeBox : public HUDBox {
public:
    using HUDBox::Show;
    void Show(bool isCoin);  // else gems
    void onSliderChanged(float value);
    void onExchange();

    Ref<FontSelector> txtBankMoney;  // what stays where the money comes from
    Ref<FontSelector> txtAmountToExchange;
    Ref<UI_Slider> slider;
    Ref<UI_Button> btnExchange;
    Ref<SceneObject> objCoins, objGems;
    std::int64_t maxAmount = 0, amountToExchange = 0;
    bool isCoin = true;

protected:
    struct Way {
        std::int64_t OV_Player::*coins, OV_Player::*gems;  // where the money comes from
        int coinStep, gemStep;
        const char *transaction_type, *successID;
    };
    virtual Way way() const = 0;

private:
    Task<> Exchange();
    int Step() const { return isCoin ? way().coinStep : way().gemStep; }
};

#pragma once
#include "client/ui/HUDBox.h"

// A box with a price in coins or gems that goes up and down by steps.
class PriceBox : public HUDBox {
public:
    void onMinus() { decrease(1); }
    void onDoubleMinus() { decrease(5); }
    void onPlus() { increase(1); }
    void onDoublePlus() { increase(5); }

    Ref<SceneObject> objCoins, objGems;
    Ref<UI_Button> btnMinus, btnDoubleMinus, btnPlus, btnDoublePlus;
    Ref<FontSelector> txtTitle, txtAmount;
    std::int32_t curAmount = 0;
    bool bIsCoin = false;

protected:
    virtual std::int32_t step() const = 0;
    virtual std::int32_t lowest() const { return 0; }
    void showCurrency(bool bCoins);
    void showAmount();
    static std::int32_t sum(std::int64_t a, std::int64_t b);  // within 32 bits, as the back-end keeps prices

private:
    void increase(int steps);
    void decrease(int steps);
};

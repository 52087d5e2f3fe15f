#pragma once
#include "client/ui/HUDBox.h"

class FontSelector;
class UI_Slider;

// The stake against the dealer's bank.
class Box_CardBet : public HUDBox {
public:
    static Box_CardBet* instance() { return sceneSingleton<Box_CardBet>(); }

    using HUDBox::Hide;
    using HUDBox::Show;
    void Show() override;
    void Hide() override;
    void onSliderChanged(float value);
    void onPlaceBet();
    void onFold();
    void PlcaeBetDelay();

    Ref<FontSelector> txtBetMoney;
    Ref<UI_Slider> slider;  // counts minimum bets
    Ref<UI_Button> btnPlaceBet, btnFold;
    std::int64_t betMoney = 0;  // -1: folded

private:
    void Fold();
    bool bAsked = false;  // the first answer counts
};

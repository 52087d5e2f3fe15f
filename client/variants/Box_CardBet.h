/*
 * Lets the player choose a stake in steps of the minimum bet, or fold. An accepted stake and a
 * fold both end in PlcaeBetDelay, which reports betMoney.
 */
#pragma once
#include "client/variants/TableQuestion.h"

class FontSelector;
class UI_Slider;

// The stake against the dealer's bank.
class Box_CardBet : public TableQuestion {
public:
    static Box_CardBet* instance() { return sceneSingleton<Box_CardBet>(); }

    using TableQuestion::Hide;
    using TableQuestion::Show;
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
    // Both callers clear bAsked first.
    void Fold();
};

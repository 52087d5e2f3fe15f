/*
 * Opens for two seconds and counts the shown coins down by 100.
 */
#include "client/rewards/Box_DailyCoinLimit.h"

SCRIPT(Box_DailyCoinLimit, HUDBox, txtCoinsLeft)

void Box_DailyCoinLimit::Show() {
    HUDBox::Show();
    IncreaseCoins();
    callLater(2, [this] { Hide(); });
}

void Box_DailyCoinLimit::IncreaseCoins() {
    constexpr int step = 100;
    object()
        .tweenValue(static_cast<float>(coinsLeft), static_cast<float>(coinsLeft - step), 0.5f,
                    [this](float left) { txtCoinsLeft->Text(std::to_string(static_cast<int>(left))); })
        .ease(Ease::outQuart);
    // The tween already has its two ends, so the field can drop at once: the text runs from 1500
    // to 1400 while coinsLeft is 1400.
    coinsLeft -= step;
}

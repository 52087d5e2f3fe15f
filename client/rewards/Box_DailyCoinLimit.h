#pragma once
#include "client/ui/HUDBox.h"

// Counts down what may still be won today. Nothing opens it.
class Box_DailyCoinLimit : public HUDBox {
public:
    static Box_DailyCoinLimit* instance() { return sceneSingleton<Box_DailyCoinLimit>(); }

    using HUDBox::Show;
    void Show() override;
    void IncreaseCoins();

    Ref<FontSelector> txtCoinsLeft;
    std::int32_t coinsLeft = 1500;
};

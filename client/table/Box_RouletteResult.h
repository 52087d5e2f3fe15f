/*
 * Two boxes tell how a spin ended, a win with its amount and a loss without one; each closes
 * itself after a fixed time.
 */
#pragma once
#include "client/ui/HUDBox.h"

class FontSelector;

// What a spin has brought.
class Box_RouletteWinner : public HUDBox {
public:
    static Box_RouletteWinner* instance() { return sceneSingleton<Box_RouletteWinner>(); }

    using HUDBox::Show;
    void Show(std::int64_t winningAmount);  // for 3 s

    Ref<FontSelector> txtWinAmount;
};

class Box_RouletteLoser : public HUDBox {
public:
    static Box_RouletteLoser* instance() { return sceneSingleton<Box_RouletteLoser>(); }

    using HUDBox::Show;
    void Show() override;  // for 2.5 s
};

#pragma once
#include "client/catalogue/OV_Gift.h"
#include "client/ui/HUDBox.h"

// What a player still lacks for a prize.
class Box_GiftPointsNeeded : public HUDBox {
public:
    static Box_GiftPointsNeeded* instance() { return sceneSingleton<Box_GiftPointsNeeded>(); }

    using HUDBox::Show;
    void Show(const OV_Gift& gift);

    Ref<FontSelector> txtDesc, txtCoins, txtGifts;
};

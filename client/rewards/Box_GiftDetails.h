/*
 * Holds the gift it was last shown with, next to the three texts that Show fills from it.
 */
#pragma once
#include "client/catalogue/OV_Gift.h"
#include "client/ui/HUDBox.h"

// One claimed prize with its code.
class Box_GiftDetails : public HUDBox {
public:
    static Box_GiftDetails* instance() { return sceneSingleton<Box_GiftDetails>(); }

    using HUDBox::Show;
    void Show(const OV_Gift& gift);

    Ref<FontSelector> txtName, txtPrice, txtCode;
    OV_Gift gift;
};

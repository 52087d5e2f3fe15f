#pragma once
#include "client/catalogue/OV_Gift.h"
#include "client/platform/Orvanta.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"

class GiftItem : public PoolObject {
public:
    void Initialise(const OV_Gift& gift);
    void onItemClicked();

    OV_Gift gift;
    Ref<Picture> imgIcon;
    Ref<FontSelector> txtPrice;
    Ref<UI_Button> btnItem;
};

// The same as a button of its own; it shows nothing yet.
class Orvanta::btnGift : public Script {
public:
    void Initialise(const OV_Gift& shown) { gift = shown; }
    void onDetails() { client().log("Gift Clicked"); }

    Ref<FontSelector> txtTitle, txtPrice;
    Ref<UI_Button> btnDetails;
    OV_Gift gift;
};
using OrvantaGiftButton = Orvanta::btnGift;  // by this name for layouts: the table has a btnGift, too

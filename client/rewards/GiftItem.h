#pragma once
#include "client/catalogue/OV_Gift.h"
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

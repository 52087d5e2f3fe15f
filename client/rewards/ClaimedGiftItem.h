/*
 * A row that keeps its own copy of the gift, independent of the caller's.
 */
#pragma once
#include "client/catalogue/OV_Gift.h"
#include "client/text/FontSelector.h"
#include "client/ui/PoolObject.h"

class ClaimedGiftItem : public PoolObject {
public:
    void Initialise(const OV_Gift& gift);

    OV_Gift gift;
    Ref<Picture> imgIcon;
    Ref<FontSelector> txtName, txtPrice, txtCode;
};

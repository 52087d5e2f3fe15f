#pragma once
#include "client/catalogue/OV_StickerGroup.h"
#include "client/ui/PoolObject.h"

class StickerItem;

// The stickers of one pack. They are asked for when the page is first looked
// at.
class StickerPage : public PoolObject {
public:
    void Initialise(const OV_StickerGroup&);
    virtual void callbackItems(const WebRequest&);

    Refs<StickerItem> items;
    std::string defaultSprite;
    OV_StickerGroup group;

private:
    std::string loaded;  // the pack whose stickers it holds
};

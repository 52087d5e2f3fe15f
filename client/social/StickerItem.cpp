/*
 * Shows a sticker's picture from its record, and on a tap hands the item itself to those who
 * listen for "StickerSelected".
 */
#include "client/social/StickerItem.h"

#include "client/core/OV_Utility.h"
#include "client/ui/Messenger.h"

SCRIPT(StickerItem, PoolObject, btnMain, imgIcon, onSticker)

void StickerItem::Initialise(const OV_Sticker& record, const std::string& defaultSprite) {
    sticker = record;
    stricker_url = OV_Utility::ParseString(sticker.images, "icon_url_300");
    imgIcon->Show(stricker_url, defaultSprite);
}

void StickerItem::onSticker() { Messenger<StickerItem*>::Invoke("StickerSelected", this); }

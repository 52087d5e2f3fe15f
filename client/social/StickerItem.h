#pragma once
#include "client/catalogue/OV_StickerGroup.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// One sticker. A tap announces it as "StickerSelected"; the chat that is open
// sends it.
class StickerItem : public PoolObject {
public:
    void Initialise(const OV_Sticker&, const std::string& defaultSprite);
    void onSticker();

    Ref<UI_Button> btnMain;
    Ref<UI_Image> imgIcon;
    OV_Sticker sticker;
    std::string stricker_url;  // of its picture
};

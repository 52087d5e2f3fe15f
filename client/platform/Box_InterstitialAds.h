#pragma once
#include "client/platform/OV_Advertisement.h"
#include "client/ui/HUDBox.h"

class UI_Image;

// One of our own advertisements over the whole screen. What it counts is sent later when it can't be sent now.
class Box_InterstitialAds : public HUDBox {
public:
    static Box_InterstitialAds* instance() { return sceneSingleton<Box_InterstitialAds>(); }

    using HUDBox::Show;
    void Show(const OV_Advertisement& shown);
    void onDownload();

    Ref<FontSelector> txtTitle;
    Ref<UI_Image> imgBanner;
    std::string placeholderBanner;
    Ref<UI_Button> btnDownload, btnImageDownload;
    OV_Advertisement advertisement;
};

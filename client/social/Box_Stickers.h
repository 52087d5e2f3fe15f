#pragma once
#include "client/catalogue/OV_StickerGroup.h"
#include "client/text/FontSelector.h"
#include "client/ui/HUDBox.h"
#include "client/ui/ScrollViewScript.h"

class StickerPage;

// The stickers that the player owns, a page for each pack.
class Box_Stickers : public HUDBox {
public:
    static Box_Stickers* instance() { return sceneSingleton<Box_Stickers>(); }

    void Started() override;
    using HUDBox::Show;
    void Show() override;
    void Forget() override { ShowPacks(Json::array()); }
    virtual void callbackItems(const WebRequest&);
    void onBuy();

    Ref<SceneObject> parentPages, objNoStickers;
    Ref<FontSelector> txtTitle;
    Ref<UI_Button> btnBuy;
    Ref<ScrollViewScript> scrollView;  // its pages are those of the packs

private:
    void ShowPacks(const Json& packs);
    void onPageChanged(int index);
    Refs<StickerPage> pages;
    std::vector<OV_StickerGroup> groups;  // side by side with the pages
};

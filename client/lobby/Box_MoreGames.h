#pragma once
#include "client/core/Newest.h"
#include "client/platform/OV_Advertisement.h"
#include "client/ui/HUDBox.h"
#include "client/ui/PoolObject.h"

class UI_Image;

// Another game of the studio, and the way to its page in the store.
class MoreGameItem : public PoolObject {
public:
    void Initialise(const OV_Advertisement& record);
    void onDownload();

    Ref<FontSelector> txtTitle, txtDescription;
    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<UI_Button> btnDownload;
    OV_Advertisement advertisement;
};

// The studio's other games, but for those that are on this device already.
class Box_MoreGames : public HUDBox {
public:
    static Box_MoreGames* instance() { return sceneSingleton<Box_MoreGames>(); }

    using HUDBox::Show;
    void Show() override;
    void onBack() override;
    void callbackAdvertisements(const WebRequest& request);
    void OnScriptEnable() override {}

    Ref<SceneObject> parentItem;
    Ref<SceneObject> objEmpty;  // shown while there is nothing to list
    Refs<MoreGameItem> itemsList;

private:
    Newest newest;
};

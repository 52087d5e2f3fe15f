#pragma once
#include "client/catalogue/OV_SellableItem.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// The badge that everybody sees beside the player's picture.
void wearBadge(const std::string& url);

class MyThingItem : public PoolObject {
public:
    using PoolObject::Initialise;
    void Initialise(const OV_SellableItem& sellableItem);
    void onUseClicked();
    void callBackUpdateItem(const WebRequest& request);

    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtTitle;
    Ref<SceneObject> objUsing;
    Ref<UI_Button> btnUse;
    OV_SellableItem sellableItem;

private:
    void Use();
    void ShowAsUsed(bool val);
};

/*
 * A pooled row for an item that can be used or put into a badge slot, depending on the mode.
 */
#pragma once
#include "client/catalogue/OV_SellableItem.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

class MyThingItem : public PoolObject {
public:
    void enabled() override;
    void Initialise(const OV_SellableItem& sellableItem);
    void onUseClicked();
    void OnImageDownloaded() {}
    void callBackUpdateItem(const WebRequest& request);

    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtTitle;
    Ref<SceneObject> objUsing;
    Ref<UI_Button> btnUse;
    OV_SellableItem sellableItem;

private:
    void OnCheckItem(bool);
    /* Mark and button exclude each other: true shows objUsing, false shows btnUse. */
    void ShowAsUsed(bool val);
};

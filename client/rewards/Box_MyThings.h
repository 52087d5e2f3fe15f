#pragma once
#include "client/ui/BottomTabBox.h"
#include "client/ui/UI_ToggleButton.h"
#include "engine/storage/json.h"

class MyThingItem;
class OV_SellableItem;
struct WebRequest;

// The goods that the player owns, and those in the slots of his profile. While GlobalVariables::bChoosingBadges is set
// it lists badges, and the chosen one goes into the slot GlobalVariables::mySellableItemIndex.
class Box_MyThings : public BottomTabBox {
public:
    static Box_MyThings* instance() { return sceneSingleton<Box_MyThings>(); }

    using HUDBox::Show;
    void Show() override;
    void Started() override;
    void onBack() override;
    void onMyItems();
    void onSelectedItems();
    void callbackItems(const WebRequest& request);
    void LoadFromCache(const Json& rows);
    void callbackSelectedItems(const WebRequest& request);
    void OnMySellableItemUpdated(bool);

    Ref<UI_ToggleButton> toggleMyItems, toggleSelectedItems;
    Ref<SceneObject> parentItems;
    Refs<MyThingItem> itemsList;
};

#pragma once
#include "client/core/Newest.h"
#include "client/rewards/ProfileTabBox.h"
#include "client/ui/UI_ToggleButton.h"

class MyThingItem;

// The goods that the player owns, and those in the slots of his profile. While GlobalVariables::bChoosingBadges is set
// it lists badges, and the chosen one goes into the slot GlobalVariables::mySellableItemIndex.
class Box_MyThings : public ProfileTabBox {
public:
    static Box_MyThings* instance() { return sceneSingleton<Box_MyThings>(); }

    using HUDBox::Show;
    void Show() override;
    void onMyItems();
    void onSelectedItems();
    void callbackItems(const WebRequest& request);
    void callbackSelectedItems(const WebRequest& request);
    void OnMySellableItemUpdated(bool);

    Ref<UI_ToggleButton> toggleMyItems, toggleSelectedItems;
    Ref<SceneObject> parentItems;
    Refs<MyThingItem> itemsList;
    Ref<SceneObject> objEmpty;  // shown while there is nothing to list

private:
    void Forget() override;
    void LoadFromCache(const Json& goods);
    Newest newest;  // of both tabs
};

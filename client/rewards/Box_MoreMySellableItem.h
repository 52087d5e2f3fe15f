#pragma once
#include "client/catalogue/OV_MySellableItem.h"
#include "client/ui/HUDBox.h"

// What to do with the good in a slot of the own profile: wear it as the badge, take it out, or put another there.
class Box_MoreMySellableItem : public HUDBox {
public:
    static Box_MoreMySellableItem* instance() { return sceneSingleton<Box_MoreMySellableItem>(); }

    using HUDBox::Show;
    // The listener hears "OnSellableItemDeleted" when the good has left its slot.
    void Show(SceneObject* listener, const OV_MySellableItem& mySellableItem);
    void onUse();
    void onRemove();
    void onReplace();
    void callbackDelete(const WebRequest& request);

    Ref<UI_Button> btnUse, btnRemove, btnReplace;
    OV_MySellableItem mySellableItem;
    Ref<SceneObject> listener;
};

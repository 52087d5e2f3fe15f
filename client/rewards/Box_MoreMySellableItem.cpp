/*
 * Acts on the good that Show was last given. Using, removing and replacing each close the box, and
 * all three read the stored item rather than asking for it again.
 */
#include "client/rewards/Box_MoreMySellableItem.h"

#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Box_MyProfileExtended.h"
#include "client/rewards/Box_MyThings.h"
#include "client/rewards/MyThingItem.h"

SCRIPT(Box_MoreMySellableItem, HUDBox, btnUse, btnRemove, btnReplace, onUse, onRemove, onReplace)

void Box_MoreMySellableItem::Show(SceneObject* newListener, const OV_MySellableItem& item) {
    HUDBox::Show();
    listener = newListener;
    mySellableItem = item;
}

void Box_MoreMySellableItem::onUse() {
    Hide();
    // Use belongs to OV_SellableItem, so one is built from the good's own id and the images are
    // copied over. Removal goes by my_id instead.
    OV_SellableItem badge(mySellableItem.sellable_item_id, "badge");
    badge.images = mySellableItem.images;
    badge.Use();
}

void Box_MoreMySellableItem::onRemove() {
    Hide();
    OV_MySellableItem::DeleteItem(mySellableItem.my_id,
                                  answerTo(this, &Box_MoreMySellableItem::callbackDelete).awaited())
        .letGo();
}

void Box_MoreMySellableItem::callbackDelete(const WebRequest& request) {
    // Only a 200 is passed on; after a failed delete the listener hears nothing.
    if (request.responseCode == 200 && listener) listener->call("OnSellableItemDeleted");
}

void Box_MoreMySellableItem::onReplace() {
    GlobalVariables::lastMenu = MenuType::MyProfileMenu;
    the<Box_MyProfileExtended>().Hide();
    Hide();
    // Both globals must be set before Box_MyThings opens, because its Show reads bChoosingBadges
    // at once to pick the query.
    GlobalVariables::bChoosingBadges = true;
    GlobalVariables::mySellableItemIndex = mySellableItem.index;
    the<Box_MyThings>().Show();
}

/*
 * Fills a slot with an item's picture or leaves it empty, and lets a tap depend on which it is. A
 * filled slot opens the item's box; an empty one notes its index and opens the player's things to
 * choose from.
 */
#include "client/lobby/MySortableItem.h"

#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Box_MyProfileExtended.h"
#include "client/rewards/Box_MoreMySellableItem.h"
#include "client/rewards/Box_MyThings.h"

SCRIPT(MySortableItem, PoolObject, imgIcon, defaultSprite, btnItem, onItemClicked, OnSellableItemDeleted)

void MySortableItem::ResetItem(int newIndex) {
    index = newIndex;
    // Slots are reused, and a leftover item would make an empty slot open the wrong box.
    sellableItem.reset();
    imgIcon->AssignDefault(defaultSprite);
}

void MySortableItem::Initialise(int newIndex, SceneObject& newListener, const OV_MySellableItem& item) {
    ResetItem(newIndex);
    listener = &newListener;
    sellableItem = item;
    imgIcon->LoadImage(OV_Utility::ParseString(item.images, "icon_url_300"));
}

void MySortableItem::onItemClicked() {
    if (sellableItem) {
        the<Box_MoreMySellableItem>().Show(listener, *sellableItem);
        return;
    }
    GlobalVariables::lastMenu = MenuType::MyProfileMenu;
    GlobalVariables::bChoosingBadges = true;
    GlobalVariables::mySellableItemIndex = index;
    the<Box_MyProfileExtended>().Hide();
    the<Box_MyThings>().Show();
}

void MySortableItem::OnSellableItemDeleted() {
    // The listener is unset until the first Initialise, and ResetItem does not touch it.
    if (listener) listener->call("OnSellableItemDeleted");
}

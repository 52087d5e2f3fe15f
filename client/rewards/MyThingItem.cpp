/*
 * Shows an item and puts it to use, in one of two modes chosen by
 * GlobalVariables::bChoosingBadges. Normally the button uses the item, and the OnCheckItem message
 * makes the rows look again whether theirs is in use. While badges are chosen, the button asks the
 * server to put the item into the slot mySellableItemIndex, and the parents hear of it on success.
 */
#include "client/rewards/MyThingItem.h"

#include <algorithm>

#include "client/catalogue/OV_MySellableItem.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Messenger.h"

SCRIPT(MyThingItem, PoolObject, imgIcon, txtTitle, objUsing, btnUse, onUseClicked, OnImageDownloaded)

void MyThingItem::Initialise(const OV_SellableItem& item) {
    sellableItem = item;
    // The default goes first, so that a reused row does not keep its last picture while the new
    // one loads.
    imgIcon->AssignDefault(imgIcon->defaultSprite);
    imgIcon->LoadImage(OV_Utility::ParseString(item.images, "icon_url_300"), false, &object());
    txtTitle->Text(item.localised_title);
    const auto& inSlots = GlobalVariables::mySellableItemIDs;
    const bool bChoosing = GlobalVariables::bChoosingBadges;
    btnUse->SetText(bChoosing ? "ID_Put" : "ID_Use");
    btnUse->SetInteractable(true);
    // While choosing, an item counts as used if its id is in one of the slots.
    ShowAsUsed(bChoosing ? std::find(inSlots.begin(), inSlots.end(), item.my_id) != inSlots.end() : item.IsUsed());
}

void MyThingItem::ShowAsUsed(bool val) {
    objUsing->setActive(val);
    btnUse->object().setActive(!val);
}

void MyThingItem::enabled() { Messenger<bool>::AddListener("OnCheckItem", {this, &MyThingItem::OnCheckItem}); }

void MyThingItem::OnCheckItem(bool) {
    // While choosing, the mark stands for a slot, so this message must not overwrite it.
    if (!GlobalVariables::bChoosingBadges) ShowAsUsed(sellableItem.IsUsed());
}

void MyThingItem::onUseClicked() {
    if (!GlobalVariables::bChoosingBadges) return sellableItem.Use();
    btnUse->SetInteractable(false);
    OV_MySellableItem::UpdateItem(GlobalVariables::mySellableItemIndex, sellableItem.my_id,
                                  answerTo(this, &MyThingItem::callBackUpdateItem).awaited())
        .letGo();
}

void MyThingItem::callBackUpdateItem(const WebRequest& request) {
    // Unlocked after a failure too, so the player can try again.
    btnUse->SetInteractable(true);
    if (request.responseCode == 200) object().callUpwards("OnMySellableItemUpdated", true);
}

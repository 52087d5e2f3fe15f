/*
 * Lists the player's goods on one tab and the goods in his profile slots on the other. The two
 * answers differ in shape, so each callback first reduces its own to a plain array of goods, and
 * LoadFromCache makes the rows from that.
 */
#include "client/rewards/Box_MyThings.h"

#include "client/catalogue/OV_MySellableItem.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/MyThingItem.h"
#include "client/ui/Notices.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_MyThings, ProfileTabBox, toggleMyItems, toggleSelectedItems, parentItems, objEmpty, onMyItems,
       onSelectedItems, OnMySellableItemUpdated)

void Box_MyThings::Show() {
    ProfileTabBox::Show();
    toggleMyItems->ToggleOnOff(true);
    onMyItems();
}

void Box_MyThings::onMyItems() {
    // The flag is read on every call, so it has to be set before Show, as
    // Box_MoreMySellableItem::onReplace does.
    OV_SellableItem::GetAllMySellableItems(GlobalVariables::bChoosingBadges ? "badge" : "",
                                           {"updated_at", "desc", 0, 20, "title,images,type,bonus_credits,bonus_gems"},
                                           newest(this, &Box_MyThings::callbackItems).awaited())
        .letGo();
}

void Box_MyThings::onSelectedItems() {
    // Shares its Newest with the other tab, so that a late answer there does not replace these
    // rows.
    OV_MySellableItem::GetItems({"index", "asc", 0, 20, "title,sellable_item"},
                                newest(this, &Box_MyThings::callbackSelectedItems).awaited())
        .letGo();
}

void Box_MyThings::callbackItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    Json goods = Json::array();
    // Auctions are dropped after the fetch, so 20 records with 3 auctions give 17 rows.
    for (auto& record : OV_Resource::LoadJArray(request.text))
        if (OV_Utility::ParseString(record, "type") != "auction") goods.push_back(record);
    LoadFromCache(goods);
}

void Box_MyThings::callbackSelectedItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    Json goods = Json::array();
    // A slot's record wraps its good; unwrapping it lets one kind of row serve both tabs.
    for (auto& record : OV_Resource::LoadJArray(request.text))
        goods.push_back(OV_Utility::ParseHashtable(record, "sellable_item"));
    LoadFromCache(goods);
}

void Box_MyThings::LoadFromCache(const Json& goods) {
    fillRows<OV_SellableItem>(itemsList, &SpawnManager::SpawnMyThingItem, parentItems, goods);
    // Goes by the filtered goods, so an answer holding nothing but auctions counts as empty.
    objEmpty->setActive(goods.empty());
}

void Box_MyThings::OnMySellableItemUpdated(bool) { onBack(); }

void Box_MyThings::Forget() {
    giveBack(itemsList);
    objEmpty->setActive(false);
}

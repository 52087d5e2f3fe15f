#include "client/rewards/Box_MyThings.h"

#include "client/catalogue/OV_MySellableItem.h"
#include "client/core/GlobalVariables.h"
#include "client/rewards/MyThingItem.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/SpawnManager.h"

SCRIPT(Box_MyThings, ProfileTabBox, toggleMyItems, toggleSelectedItems, parentItems, objEmpty, onMyItems,
       onSelectedItems, OnMySellableItemUpdated)

void Box_MyThings::Started() {
    toggleMyItems->AddEventListener(object(), "onMyItems");
    toggleSelectedItems->AddEventListener(object(), "onSelectedItems");
}

void Box_MyThings::Show() {
    ProfileTabBox::Show();
    toggleMyItems->ToggleOnOff(true);
    onMyItems();
}

RequestCallback Box_MyThings::Newest(Answer answer) {
    if (auto* busy = Box_BusyIndicator::instance()) busy->ShowWithoutBackground();
    return answerTo(this, [this, answer, number = ++requests](const WebRequest& reply) {
        if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
        if (number == requests && reply.responseCode == 200) (this->*answer)(reply);
    });
}

void Box_MyThings::onMyItems() {
    OV_SellableItem::GetAllMySellableItems(GlobalVariables::bChoosingBadges ? "badge" : "", "updated_at", "desc", 0, 20,
                                           "title,images,type,bonus_credits,bonus_gems",
                                           Newest(&Box_MyThings::callbackItems))
        .letGo();
}

void Box_MyThings::onSelectedItems() {
    OV_MySellableItem::GetItems("index", "asc", 0, 20, "title,sellable_item",
                                Newest(&Box_MyThings::callbackSelectedItems))
        .letGo();
}

void Box_MyThings::Clear() {
    for (auto* row : itemsList) row->DeSpawn();
    itemsList.clear();
}

void Box_MyThings::Add(const OV_SellableItem& item) {
    auto* pool = SpawnManager::instance();
    auto* row = pool && parentItems ? pool->SpawnMyThingItem(*parentItems) : nullptr;
    if (!row) return;
    row->Initialise(item);
    itemsList.add(row);
}

void Box_MyThings::callbackItems(const WebRequest& request) {
    Clear();
    for (auto& record : OV_Resource::LoadJArray(request.text))
        if (const OV_SellableItem item(record); item.type != "auction") Add(item);
    if (objEmpty) objEmpty->setActive(itemsList.empty());
}

void Box_MyThings::callbackSelectedItems(const WebRequest& request) {
    Clear();
    for (auto& record : OV_Resource::LoadJArray(request.text)) Add(OV_MySellableItem(record).sellable_item);
    if (objEmpty) objEmpty->setActive(itemsList.empty());
}

void Box_MyThings::OnMySellableItemUpdated(bool) { onBack(); }

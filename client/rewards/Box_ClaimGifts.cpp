/*
 * Lists gifts as pooled rows, either those for phone bills or the others. Opening the box or
 * switching a toggle rebuilds the rows from dataList, with bLocal as the choice.
 */
#include "client/rewards/Box_ClaimGifts.h"

#include "client/rewards/GiftItem.h"
#include "client/ui/OV_SpawnManager.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_ClaimGifts, HUDBox, parentItem, toggleLocal, toggleInternational, objEmpty, onLocal, onInternational)

void Box_ClaimGifts::Show() {
    HUDBox::Show();
    InitialiseData();
}

void Box_ClaimGifts::onLocal() {
    bLocal = true;
    InitialiseData();
}
void Box_ClaimGifts::onInternational() {
    bLocal = false;
    InitialiseData();
}

void Box_ClaimGifts::InitialiseData() {
    // Without this the rows of the other choice would stay in the list.
    giveBack(itemList);
    auto& pool = the<OV_SpawnManager>();
    for (auto& record : dataList) {
        const OV_Gift gift(record);
        // A type that contains "ph_bill" anywhere is listed when bLocal is true, any other type
        // when it is false.
        const bool bPhoneBill = gift.type.find("ph_bill") != std::string::npos;
        auto* row = parentItem && bPhoneBill == bLocal ? pool.SpawnGiftItem(*parentItem) : nullptr;
        if (!row) continue;
        row->Initialise(gift);
        itemList.add(row);
    }
    objEmpty->setActive(itemList.empty());
}

/*
 * Lists in-game gifts on two tabs. Each tab sets bSent and sends the same query; the answer runs
 * through callbackItems to InitialiseItems, which gives back the old rows and spawns new ones.
 */
#include "client/rewards/Box_MyGifts.h"

#include "client/core/OV_Utility.h"
#include "client/rewards/MyIngameGiftItem.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_MyGifts, ProfileTabBox, toggleSent, toggleReceived, parentItems, objEmpty, onReceived, onSent, OnGiftClaimed)

void Box_MyGifts::Show() {
    ProfileTabBox::Show();
    toggleReceived->ToggleOnOff(true);
    onReceived();
}

void Box_MyGifts::onReceived() {
    bSent = false;
    Ask();
}
void Box_MyGifts::onSent() {
    bSent = true;
    Ask();
}

// One list for both tabs: they differ in whose name is shown.
void Box_MyGifts::Ask() {
    // One Newest serves both tabs, so that an answer for the tab just left does not fill the
    // other.
    OV_IngameGift::GetAllMyIngameGifts(
        {"updated_at", "desc", 0, 20, "images,ingame_gift,ingame_gift_id,player_id_from,sender_name,receiver_name"},
        newest(this, &Box_MyGifts::callbackItems).awaited())
        .letGo();
}

void Box_MyGifts::callbackItems(const WebRequest& request) {
    if (request.responseCode == 200) InitialiseItems(OV_Resource::LoadJArray(request.text));
}

void Box_MyGifts::InitialiseItems(const Json& rows) {
    giveBack(itemsList);
    objEmpty->setActive(rows.empty());
    auto& pool = the<SpawnManager>();
    for (auto& record : rows)
        if (auto* row = pool.SpawnMyIngameGiftItem(*parentItems)) {
            // bSent is read when the answer arrives, not when it was asked for, so it must still
            // belong to that question.
            row->Initialise(OV_IngameGiftTransaction(record), bSent);
            itemsList.add(row);
        }
}

void Box_MyGifts::OnGiftClaimed(OV_IngameGiftTransaction transaction) {
    for (auto* row : itemsList)
        if (row->ingameGiftTransaction.my_id == transaction.my_id) {
            row->DeSpawn();
            itemsList.remove(row);
            // Leaves at once, since the list was changed under the running loop.
            return;
        }
}

void Box_MyGifts::Forget() {
    giveBack(itemsList);
    // The list is empty here because it was forgotten, not because there are no gifts, so the sign
    // stays off.
    objEmpty->setActive(false);
}

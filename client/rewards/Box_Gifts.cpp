/*
 * Lists the player's claimed gifts; every Show asks anew, and a good answer replaces the rows.
 */
#include "client/rewards/Box_Gifts.h"

#include "client/core/OV_Utility.h"
#include "client/rewards/ClaimedGiftItem.h"
#include "client/ui/OV_SpawnManager.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_Gifts, HUDBox, spawnPoint, objEmpty)

void Box_Gifts::Show() {
    HUDBox::Show();
    // Rows of the last visit stay up until the answer comes, so the sign goes by them for now.
    objEmpty->setActive(itemList.empty());
    OV_Gift::GetPlayerGifts(0, 20, answerTo(this, &Box_Gifts::callbackGifts).veiled());
}

void Box_Gifts::callbackGifts(const WebRequest& request) {
    if (request.responseCode != 200) return;
    // Rows are given back only after a good answer, so a failed request leaves the list as it was.
    giveBack(itemList);
    auto& pool = the<OV_SpawnManager>();
    for (auto& record : OV_Resource::LoadJArray(request.text))
        if (auto* row = spawnPoint ? pool.SpawnClaimedGiftItem(*spawnPoint) : nullptr) {
            row->Initialise(OV_Gift(OV_Utility::ParseHashtable(record, "gift")));
            itemList.add(row);
        }
    objEmpty->setActive(itemList.empty());
}

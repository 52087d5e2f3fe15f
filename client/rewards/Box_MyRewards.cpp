/*
 * Asks for the player's 20 latest claimed rewards on every Show and turns a good answer into rows.
 * Single rows leave through OnGiftClaimed, all of them through Forget.
 */
#include "client/rewards/Box_MyRewards.h"

#include "client/catalogue/OV_ClaimedReward.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/MyRewardItem.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_MyRewards, ProfileTabBox, parentItems, objEmpty, OnGiftClaimed)

void Box_MyRewards::Show() {
    ProfileTabBox::Show();
    OV_ClaimedReward::GetMyClaimedRewards({"updated_at", "desc", 0, 20, "reward,claimed,updated_at"},
                                          answerTo(this, &Box_MyRewards::callbackItems).awaited())
        .letGo();
}

void Box_MyRewards::callbackItems(const WebRequest& request) {
    // A failed request leaves the earlier rows and the sign untouched.
    if (request.responseCode == 200) InitialiseItems(OV_Resource::LoadJArray(request.text));
}

void Box_MyRewards::InitialiseItems(const Json& array) {
    fillRows<OV_ClaimedReward>(itemsList, &SpawnManager::SpawnMyRewardItem, parentItems, array);
    objEmpty->setActive(array.empty());
}

void Box_MyRewards::OnGiftClaimed(OV_IngameGiftTransaction transaction) {
    // Rows are matched on my_id alone; an id that is not listed changes nothing.
    for (auto* row : itemsList)
        if (row->claimedReward.my_id == transaction.my_id) {
            row->DeSpawn();
            itemsList.remove(row);
            // The loop must not go on after the removal.
            return;
        }
}

void Box_MyRewards::Forget() {
    giveBack(itemsList);
    objEmpty->setActive(false);
}

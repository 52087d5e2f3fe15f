/*
 * Claims the first cached claimable item whose type matches a quest event, whatever its case, and
 * shows it once the server has answered 200.
 */
#include "client/rewards/ClaimableItemManager.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/Box_ItemReceived.h"

SCRIPT(ClaimableItemManager, Script)

void ClaimableItemManager::ClaimItem(DailyQuestType type) {
    for (auto& row : GlobalVariables::dataArrayClaimableItems) {
        const OV_ClaimableItem item(row);
        if (!sameInAnyCase(item.type, nameOf(type))) continue;
        // callbackClaim is given only the reply, so the item waits here for it.
        itemToClaim = item;
        OV_ClaimableItem::Claim(item.my_id, &ClaimableItemManager::callbackClaim);
        return;
    }
}

void ClaimableItemManager::callbackClaim(const WebRequest& request) {
    if (request.responseCode != 200) return;
    the<Box_ItemReceived>().Show(itemToClaim);
}

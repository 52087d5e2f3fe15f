#pragma once
#include "client/catalogue/OV_ClaimableItem.h"
#include "client/rewards/DailyQuestManager.h"

// Claims what a quest event has brought, of GlobalVariables::dataArrayClaimableItems.
class ClaimableItemManager : public Script {
public:
    static void ClaimItem(DailyQuestType type);
    static void callbackClaim(const WebRequest& request);
    static void ResetDailyQuests() { DailyQuestManager::ResetDailyQuests(); }

    inline static thread_local OV_ClaimableItem itemToClaim;
};

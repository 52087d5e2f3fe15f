#include "client/rewards/Box_Rewards.h"

#include "client/core/GlobalVariables.h"
#include "client/rewards/Box_ExploreChests.h"
#include "client/rewards/RewardItem.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_Rewards, HUDBox, parentItems)

void Box_Rewards::Show() {
    HUDBox::Show();
    onToggleAll();
}

void Box_Rewards::onToggleAll() {
    OV_Reward::GetRewards({"index", "asc", 0, 20, "title,images,type,credits,gems,ph_bill_amount"},
                          answerTo(this, &Box_Rewards::callbackItems).awaited())
        .letGo();
}

void Box_Rewards::callbackItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    GlobalVariables::dataArrayRewards = OV_Resource::LoadJArray(request.text);
    LoadFromCache(GlobalVariables::dataArrayRewards);
}

void Box_Rewards::LoadFromCache(const Json& rewards) {
    fillRows<OV_Reward>(itemsList, &SpawnManager::SpawnRewardItem, parentItems, rewards);
}

void Box_Rewards::onBack() {
    HUDBox::onBack();
    the<Box_ExploreChests>().Show();
}

/*
 * Lists prizes as rows. Show asks for the catalogue, callbackItems keeps the answer in
 * GlobalVariables, and LoadFromCache builds the rows from there. bMyRewards tells LoadFromCache
 * which of two shapes the entries have.
 */
#include "client/rewards/Box_Rewards.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/Box_ExploreChests.h"
#include "client/rewards/RewardItem.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_Rewards, BottomTabBox, parentItems)

void Box_Rewards::Show() {
    BottomTabBox::Show();
    onToggleAll();
}

void Box_Rewards::onToggleAll() {
    // Must be settled before the answer comes, since LoadFromCache reads it then.
    bMyRewards = false;
    OV_Reward::GetRewards({"index", "asc", 0, 20, "title,images,type,credits,gems,ph_bill_amount"},
                          answerTo(this, &Box_Rewards::callbackItems).awaited())
        .letGo();
}

void Box_Rewards::callbackItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    // Overwritten only on a 200, so a failed request keeps the earlier catalogue and its rows.
    GlobalVariables::dataArrayRewards = OV_Resource::LoadJArray(request.text);
    LoadFromCache(GlobalVariables::dataArrayRewards);
}

void Box_Rewards::callbackMyItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    GlobalVariables::dataArrayMyRewards = OV_Resource::LoadJArray(request.text);
    LoadFromCache(GlobalVariables::dataArrayMyRewards);
}

void Box_Rewards::LoadFromCache(const Json& rewards) {
    Json prizes = Json::array();
    // A claimed entry holds its prize under "reward", while a catalogue entry is the prize itself;
    // both end up as plain prizes.
    for (auto& entry : rewards) prizes.push_back(bMyRewards ? OV_Utility::ParseHashtable(entry, "reward") : entry);
    fillRows<OV_Reward>(itemsList, &SpawnManager::SpawnRewardItem, parentItems, prizes);
}

void Box_Rewards::onBack() {
    BottomTabBox::onBack();
    the<Box_ExploreChests>().Show();
}

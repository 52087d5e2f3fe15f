#include "client/rewards/RewardItem.h"

#include "client/core/OV_Utility.h"

SCRIPT(RewardItem, PoolObject, imgIcon, txtTitle)

std::string prizeName(const OV_Resource& prize) { return OV_Utility::ParseString(prize.title, "mm"); }

void RewardItem::Initialise(const OV_Reward& shown) {
    reward = shown;
    imgIcon->AssignDefault(imgIcon->defaultSprite);
    imgIcon->LoadImage(OV_Utility::ParseString(reward.images, "icon_url_300"));
    txtTitle->SetText(prizeName(reward), false);
}

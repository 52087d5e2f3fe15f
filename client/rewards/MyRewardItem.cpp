/*
 * Shows one claimed reward with its picture, value and date, and a tick once it was delivered. The
 * value is that of a phone bill, else of gems, else of credits.
 */
#include "client/rewards/MyRewardItem.h"

#include "client/catalogue/OV_Reward.h"
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"
#include "client/text/MyUtility.h"

SCRIPT(MyRewardItem, PoolObject, imgIcon, txtTitle, txtDate, objTick)

static std::string amountOf(const OV_Reward& reward) {
    // A bill of 1000 reads 1000Ks, whatever gems or credits the reward also has.
    if (reward.ph_bill_amount >= 1) return std::to_string(reward.ph_bill_amount) + "Ks";
    return MyUtility::GetBankerCurrency(reward.gems >= 1 ? reward.gems : reward.credits);
}

void MyRewardItem::Initialise(const OV_ClaimedReward& claimed) {
    claimedReward = claimed;
    const OV_Reward reward(claimed.reward);
    imgIcon->Show(OV_Utility::ParseString(reward.images, "icon_url_100"));
    txtTitle->Text(amountOf(reward));
    txtDate->SetText(OV_Extensions::toPrettyDate(claimed.updated_at, true));
    objTick->setActive(claimed.claimed);
}

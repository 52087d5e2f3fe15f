/*
 * Shows one day of the login calendar against the player's current bonus day, which is read from
 * his custom data. Earlier days are marked as claimed, the day itself as active, later ones as
 * neither. Money days show an icon and an amount, other days a picture.
 */
#include "client/rewards/DailyLoginItem.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/text/MyUtility.h"

SCRIPT(DailyLoginItem, PoolObject, imgIcon, imgCar, spriteCoin, spriteGem, objActive, objClaimed, txtDay,
       txtBonusCredits)

void DailyLoginItem::Initialise(SceneObject* box, const OV_DailyLogin& day) {
    dailyLogin = day;
    listener = box;
    const int today = OV_Utility::ParseInt(GlobalVariables::Player().custom_data, PlayerCustomData::BonusDayIndex);
    objActive->setActive(day.day_index == today);
    objClaimed->setActive(day.day_index < today);
    // day_index counts from 0, so index 0 reads as day 1.
    txtDay->Text(std::to_string(day.day_index + 1));

    const bool bMoney = day.PaysCoins() || day.PaysGems();
    imgIcon->object().setActive(bMoney);
    // The gifts grow with the days: a coin, a handful, a pouch, a chest.
    const int pile = std::clamp(day.day_index / 5 - 1, 0, 4);
    // Indexes 0 to 9 give pile 0 and the plain coin, 12 gives 12 / 5 - 1 = 1 and pack-coins-1, and
    // from 25 on it stays at 4.
    imgIcon->sprite = !day.PaysCoins() ? spriteGem : pile ? "pack-coins-" + std::to_string(pile) : spriteCoin;
    imgCar->object().setActive(!bMoney);
    if (!bMoney) imgCar->LoadImage(day.image_url);
    txtBonusCredits->Text(bMoney ? MyUtility::toShortCurrency(day.bonus_credits) : "");
}

void DailyLoginItem::MarkAsClaimed() {
    objClaimed->setActive(true);
    objClaimed->scale = {2, 2};
    objClaimed->tweenScale(1, 0.3f).ease(Ease::outBack);
}

/*
 * Opens the daily chest for ten gold chest points and pays a random prize. The delay, the saved
 * date and the texts go to BonusChest in the constructor; the methods here add the points as a
 * second condition. Opening uses the points up.
 */
#include "client/rewards/Box_DailyChest.h"

#include <array>

#include "client/account/OV_Player.h"
#include "client/core/PlayerProfile.h"
#include "client/rewards/Box_BonusClaimed.h"
#include "client/ui/Notices.h"
#include "client/ui/SoundManager.h"

SCRIPT(Box_DailyChest, BonusChest, imgHouse, progressBar, txtPoints, UpdateProgress, OnBonusTimeSynced)

static constexpr int pointsNeeded = 10;

Box_DailyChest::Box_DailyChest()
    : BonusChest({{PlayerCustomData::LastDailyChestDate},
                  std::chrono::hours(HOUR_TO_DELAY),
                  "house_url",
                  "ID_ClaimBonus",
                  "ID_DailyBonusReady"}) {}

void Box_DailyChest::started() {
    BonusChest::started();
    UpdateProgress();
}

void Box_DailyChest::UpdateProgress() {
    const int points = PlayerProfile::GoldChestPoint;
    // Without the cast the division of integers would give 0 until the tenth point. With 13 points
    // the bar gets 1.3, while the text stops at "10 / 10".
    progressBar->SetAmount(static_cast<float>(points) / pointsNeeded);
    txtPoints->Text(std::to_string(std::min(points, pointsNeeded)) + " / " + std::to_string(pointsNeeded));
}

void Box_DailyChest::OnBonusTimeSynced() {
    callLater(1, [this] { CheckBonus(); });
}

bool Box_DailyChest::HasPoints() const { return PlayerProfile::GoldChestPoint >= pointsNeeded; }

void Box_DailyChest::AskForPoints() {
    the<SoundManager>().PlaySFX(SFXType::SFX_Lost);
    Notices::Warn("ID_NotEnoughGoldChestPoints");
}

void Box_DailyChest::Opened() {
    static constexpr std::array prizes = {20000, 23000, 26000, 29000, 32000, 35000, 40000, 45000};
    // The upper bound is exclusive, so the size of the list is right as it stands.
    const int coins = prizes[client().randomInt(0, prizes.size())];
    // The points go before the redraw, which reads them again.
    PlayerProfile::GoldChestPoint = 0;
    UpdateProgress();
    the<Box_BonusClaimed>().Show(&object(), coins, client().randomInt(2, 5), true);
}

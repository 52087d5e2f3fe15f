/*
 * Gives BonusChest its own time key, a wait of one hour and its texts, and on opening hands 20000
 * and 1 to Box_BonusClaimed.
 */
#include "client/rewards/Box_HourlyChest.h"

#include "client/account/OV_Player.h"
#include "client/rewards/Box_BonusClaimed.h"

SCRIPT(Box_HourlyChest, BonusChest, imgIcon)

Box_HourlyChest::Box_HourlyChest()
    : BonusChest({{PlayerCustomData::LastHourlyBonusTime},
                  std::chrono::hours(1),
                  "car_url",
                  "ID_Ready",
                  "ID_HourlyBonusReady"}) {}

void Box_HourlyChest::Opened() { the<Box_BonusClaimed>().Show(&object(), 20000, 1, false); }

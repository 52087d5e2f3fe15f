/*
 * Works out a level from experience points with a table of thresholds that is rebuilt on each
 * query.
 */
#include "client/leftovers/ProfileManager.h"

#include <fmt/format.h>

#include "client/core/GlobalVariables.h"

SCRIPT(ProfileManager, Script, cars)

void ProfileUtility::InitialiseXPLevels() {
    // The loop leaves this at 11000, so without the reset a second call would build a different
    // table.
    xpDifferece = 1000;
    // The step grows with the level: level 1 ends at 1 * 1100 = 1100, level 2 at 2 * 1200 = 2400.
    for (std::int32_t i = 0; i < 100; ++i, xpDifferece += 100) xpByLevel[i] = i * xpDifferece;
}

void ProfileUtility::GetProfileDetails(double curXP, SProfile& profile) {
    InitialiseXPLevels();
    // Starting at 1 keeps xpByLevel[level - 1] inside the table. Points equal to a threshold stay
    // on the lower level.
    std::size_t level = 1;
    while (level < xpByLevel.size() - 1 && curXP > xpByLevel[level]) ++level;
    const double next = xpByLevel[level];
    // With 2000 points the level is 2, with 2400 - 2000 = 400 still to go out of a span of 2400 -
    // 1100 = 1300.
    profile = {curXP, next - curXP, next - xpByLevel[level - 1], static_cast<std::int32_t>(level)};
    client().log(fmt::format("Exp By Lvl: {}", next));
    client().log(fmt::format("Total Exp: {}", curXP));
    client().log(fmt::format("Cur Level : {}", level));
    client().log(fmt::format("Exp to next Level : {}", profile.xpToNextLvl));
    client().log(fmt::format("Total Exp to next Level : {}", profile.totalXPToNextLvl));
}

void LevelSyncManager::SyncPlayerProfile() { GlobalVariables::setPlayer(OV_Player::Player()); }

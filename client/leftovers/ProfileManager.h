#pragma once
#include "client/account/OV_Player.h"

// Levels by experience and cars by level, from an older scheme. Nothing reads them.
struct SProfile {
    double totalXP = 0, xpToNextLvl = 0, totalXPToNextLvl = 0;
    std::int32_t curlevel = 0;
};

class ProfileUtility {
public:
    static void InitialiseXPLevels();
    // Beyond the last threshold the last level holds.
    static void GetProfileDetails(double curXP, SProfile& profile);

    inline static thread_local std::array<std::int32_t, 100> xpByLevel{};
    inline static thread_local std::int32_t xpDifferece = 1000;
};

class LevelSyncManager {
public:
    static void SyncPlayerProfile();  // from what is saved
};

class ProfileManager : public Script {
public:
    static ProfileManager* instance() { return sceneSingleton<ProfileManager>(); }
    int GetCarIndex(const OV_Player&) const { return 0; }

    std::vector<std::string> cars;  // pictures
};

struct SortByLevelHelper {
    static int Compare(const OV_Player&, const OV_Player&) { return 0; }
};

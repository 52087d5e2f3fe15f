/*
 * Fills the tables in which menus look up pictures and layouts. Both LoadIcons and LoadObjects go
 * through LoadObject, which asks CheckObject whether the resource exists and returns its full name
 * or an empty string. The tables therefore hold names, not the loaded pictures themselves.
 */
#include "client/ui/MenuResources.h"

#include <algorithm>

SCRIPT(MenuResources, Script)

std::string MenuResources::LoadObject(const std::string& path, const std::string& name) {
    // The check gets the full name and the bare one: for add_friend these are "icon-add-friend"
    // and "add-friend".
    return CheckObject(path + name, name) ? path + name : "";
}

void MenuResources::LoadObjects(std::initializer_list<const char*> names) {
    // A missing object still gets an entry, with an empty string, so finding a key does not prove
    // that the object exists.
    for (auto* name : names) Objects[name] = LoadObject("", name);
}

void MenuResources::LoadIcons() {
    // The array has Max elements, so the loop ends before Max, which is a count and no picture. A
    // new sign must go before it.
    for (std::size_t i = 0; i < Icons.size(); ++i) {
        auto sign = nameOf(static_cast<IconType>(i));
        // C++ names cannot contain the hyphens that the picture names use.
        std::ranges::replace(sign, '_', '-');
        Icons[i] = LoadObject("icon-", sign);
    }
}

void MenuResources::LoadCustoms() {
    LoadObjects({"MainMenuBox",         "LoadingBox",       "PauseBox",
                 "ResumeBox",           "CreditsBox",       "MoreGamesBox",
                 "MoreGameItem",        "SummaryBox",       "MessageBox",
                 "SettingsBox",         "ChallengeBox",     "HighscoreItem",
                 "EarnFreeCoinsBox",    "EarnFreeCoinItem", "BoostBox",
                 "SavemeBox",           "ShieldBox",        "EnvironmentSelectionsBox",
                 "MissionsBox",         "MissionItemA",     "MissionItemB",
                 "MissionItemC",        "StoreBox",         "StoreItem",
                 "CoinStoreBox",        "CoinStoreItem",    "BoostItemA",
                 "BoostItemB",          "BoostItemC",       "UpgradeItemA",
                 "UpgradeItemB",        "UpgradeItemC",     "RobotItemA",
                 "RobotItemB",          "RobotItemC",       "FBLoginBox",
                 "EnvironmentUnlockBox"});
}

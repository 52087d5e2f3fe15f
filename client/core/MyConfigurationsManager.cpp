/*
 * Answers the game's questions about prices, games, room tiers, rates and limits from
 * configuration that the base class holds. Each call parses the value afresh out of the stored
 * Json, so nothing here has to be refreshed after a new download. Some reads ask isFetched first
 * and give a fixed fallback when it says no; the others go straight to the Json.
 */
#include "client/core/MyConfigurationsManager.h"

#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"
#include "client/platform/OV_NativeWrapper.h"
#include "engine/storage/dates.h"

SCRIPT(MyConfigurationsManager, ConfigurationsManager)

Json MyConfigurationsManager::GetIAPList(ShopItemType type) {
    if (!isFetched(false)) return Json::array();
    // Whatever is not Gems gets the list for coins, also Badges or None.
    return OV_Utility::ParseArray(configIAP, type == ShopItemType::Gems ? "gems" : "coins");
}

// ---- games

Json MyConfigurationsManager::GetGameTypes() { return game_types; }

bool MyConfigurationsManager::bIsGameUnlocked(GameType gameType) {
    return OV_Utility::ParseBool(game_types, nameOf(gameType));
}

// A game is open when it is published and today, by the local calendar, is among its days. An
// unpublished game is closed whatever its days say.
bool MyConfigurationsManager::bIsGameAvailable(GameType gameType) {
    // Must start with Sunday, because c_encoding() counts from Sunday as 0: a Friday gives 5 and
    // so "friday".
    static constexpr const char* days[] = {"sunday",   "monday", "tuesday", "wednesday",
                                           "thursday", "friday", "saturday"};
    const std::chrono::weekday today = localDay(client().utc());
    const Json game = OV_Utility::ParseHashtable(game_types, nameOf(gameType));
    if (!OV_Utility::ParseBool(game, "published")) return false;
    const std::string available = OV_Utility::ParseString(game, "available_days");
    // The days are one text that is searched for the name, so the separator does not matter:
    // "monday,friday" is open on a Friday and closed on a Sunday. The names have to be in lower
    // case. A text without any day closes the game.
    return available == "all" || available.find(days[today.c_encoding()]) != std::string::npos;
}

// ---- room tiers

Json MyConfigurationsManager::GetRoomInfos() { return OV_Utility::ParseArray(configGame, "room_infos"); }

// The order of the list decides: when two entries have the same type, the first one wins. Without
// a match the result is empty, and callers have to check for that.
static std::optional<OV_RoomInfo> firstOf(const Json& roomInfos, EnvironmentType type) {
    for (auto& entry : roomInfos)
        if (OV_RoomInfo info(entry); info.environmentType == type) return info;
    return {};
}
std::optional<OV_RoomInfo> MyConfigurationsManager::GetTournamentRoomInfo() {
    return firstOf(GetRoomInfos(), EnvironmentType::Tournament);
}
std::optional<OV_RoomInfo> MyConfigurationsManager::GetClanWarRoomInfo() {
    return firstOf(GetRoomInfos(), EnvironmentType::ClanWar);
}

// ---- lists, rates and limits

Json MyConfigurationsManager::GetChests() { return OV_Utility::ParseArray(configGame, "chests"); }
Json MyConfigurationsManager::GetRewards() { return OV_Utility::ParseArray(configGame, "rewards"); }
Json MyConfigurationsManager::GetBetAmounts() {
    return isFetched(false) ? OV_Utility::ParseArray(configGame, "bet_amounts") : Json::array();
}
Json MyConfigurationsManager::GetLevelPoints() {
    return isFetched(false) ? OV_Utility::ParseArray(configGame, "level_points") : Json::array();
}

float MyConfigurationsManager::exchangeRate(const char* name) {
    // 0.4 stands in for each of the three rates until a configuration is there. Once it is, the
    // configured value is used.
    if (!isFetched(false)) return 0.4f;
    return OV_Utility::ParseFloat(OV_Utility::ParseHashtable(configGame, "exchange_rates"), name);
}
float MyConfigurationsManager::GetExchangeRateFromCoinsToGems() { return exchangeRate("coins_to_gems"); }
float MyConfigurationsManager::GetExchangeRateFromGemsToCoins() { return exchangeRate("gems_to_coin"); }
float MyConfigurationsManager::GetExchangeRateFromCoinsToMainCredits() { return exchangeRate("coins_to_main_credits"); }

std::vector<std::string> MyConfigurationsManager::GetCustomerServiceNumbers() {
    if (!isFetched(true)) return {};
    return OV_Extensions::toList(OV_Utility::ParseArray(configGame, "customer_service_numbers"));
}

Json MyConfigurationsManager::GetChatMessagesFromPack(const std::string& type, int& gems) {
    // Set before any return, so that the caller never keeps the price of a pack asked for earlier.
    gems = 0;
    if (!isFetched(false)) return Json::array();
    // The first pack of this type gives both price and messages; an unknown type gives 0 and an
    // empty list.
    for (auto& pack : OV_Utility::ParseArray(configGame, "chat_packs"))
        if (OV_Utility::ParseString(pack, "type") == type) {
            gems = OV_Utility::ParseInt(pack, "gems");
            return OV_Utility::ParseArray(pack, "messages");
        }
    return Json::array();
}

float MyConfigurationsManager::Commisions() { return OV_Utility::ParseFloat(configs, "commision"); }
float MyConfigurationsManager::DailyGemsTransferLimit() {
    return OV_Utility::ParseFloat(configs, "daily_gems_transfer_limit");
}
float MyConfigurationsManager::DailyCoinsTransferLimit() {
    return OV_Utility::ParseFloat(configs, "daily_coins_transfer_limit");
}
int MyConfigurationsManager::BonusCredits() { return OV_Utility::ParseInt(configs, "bonus_credits"); }
int MyConfigurationsManager::BonusFacebookShare() { return OV_Utility::ParseInt(configs, "bonus_facebook_share"); }
int MyConfigurationsManager::BonusFacebookInvite() { return OV_Utility::ParseInt(configs, "bonus_facebook_invite"); }
int MyConfigurationsManager::BonusWatchVideo() { return OV_Utility::ParseInt(configs, "bonus_watch_video"); }
int MyConfigurationsManager::CountPerAds() { return OV_Utility::ParseInt(configs, "count_per_ads"); }

// Looks for the network's country code inside one text of allowed countries. Case counts: "MM" is
// found in "MM,SG", "mm" is not.
bool MyConfigurationsManager::CanTransfer() {
    return OV_Utility::ParseString(configs, "countries_to_allow_transfer")
               .find(OV_NativeWrapper::NetworkCountryISO()) != std::string::npos;
}

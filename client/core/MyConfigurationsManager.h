/*
 * Declares the typed access to the downloaded configuration, so that callers need not know its
 * keys. Lists come back as Json for the caller to parse, single values as plain numbers or flags.
 */
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "client/core/ConfigurationsManager.h"
#include "client/core/OV_RoomInfo.h"

// The game's own reads. What is missing reads as 0, false or empty; some warn when nothing was ever downloaded.
class MyConfigurationsManager : public ConfigurationsManager {
public:
    // Found through the scene, so it depends on the component being there.
    static MyConfigurationsManager* instance() { return sceneSingleton<MyConfigurationsManager>(); }

    Json GetIAPList(ShopItemType type) override;

    Json GetGameTypes();
    bool bIsGameUnlocked(GameType gameType);
    bool bIsGameAvailable(GameType gameType);  // today

    Json GetRoomInfos();
    // Empty when the configured tiers hold no entry of that type; check before use. The same goes
    // for the clan war.
    std::optional<OV_RoomInfo> GetTournamentRoomInfo();
    std::optional<OV_RoomInfo> GetClanWarRoomInfo();

    Json GetChests();
    Json GetRewards();
    Json GetBetAmounts();
    Json GetLevelPoints();
    float GetExchangeRateFromCoinsToGems();
    float GetExchangeRateFromGemsToCoins();
    float GetExchangeRateFromCoinsToMainCredits();
    std::vector<std::string> GetCustomerServiceNumbers();
    // `gems` is written on every path, with 0 when no pack matches.
    Json GetChatMessagesFromPack(const std::string& type, int& gems);  // and the pack's price

    float Commisions();
    float DailyGemsTransferLimit();
    float DailyCoinsTransferLimit();
    int BonusCredits();
    int BonusFacebookShare();
    int BonusFacebookInvite();
    int BonusWatchVideo();
    int CountPerAds();
    bool CanTransfer();

private:
    // Shared by the three rates above; `name` is the key inside "exchange_rates".
    float exchangeRate(const char* name);
};

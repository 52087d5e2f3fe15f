#include "client/core/MyConfigurationsManager.h"

SCRIPT(MyConfigurationsManager, ConfigurationsManager)

Json MyConfigurationsManager::GetIAPList(ShopItemType) { NOT_BUILT({}); }
Json MyConfigurationsManager::GetGameTypes() { NOT_BUILT({}); }
bool MyConfigurationsManager::bIsGameUnlocked(GameType) { NOT_BUILT({}); }
bool MyConfigurationsManager::bIsGameAvailable(GameType) { NOT_BUILT({}); }
Json MyConfigurationsManager::GetRoomInfos() { NOT_BUILT({}); }
std::optional<OV_RoomInfo> MyConfigurationsManager::GetTournamentRoomInfo() { NOT_BUILT({}); }
std::optional<OV_RoomInfo> MyConfigurationsManager::GetClanWarRoomInfo() { NOT_BUILT({}); }
Json MyConfigurationsManager::GetChests() { NOT_BUILT({}); }
Json MyConfigurationsManager::GetRewards() { NOT_BUILT({}); }
Json MyConfigurationsManager::GetBetAmounts() { NOT_BUILT({}); }
Json MyConfigurationsManager::GetLevelPoints() { NOT_BUILT({}); }
float MyConfigurationsManager::GetExchangeRateFromCoinsToGems() { NOT_BUILT({}); }
float MyConfigurationsManager::GetExchangeRateFromGemsToCoins() { NOT_BUILT({}); }
float MyConfigurationsManager::GetExchangeRateFromCoinsToMainCredits() { NOT_BUILT({}); }
std::vector<std::string> MyConfigurationsManager::GetCustomerServiceNumbers() { NOT_BUILT({}); }
Json MyConfigurationsManager::GetChatMessagesFromPack(const std::string&, int&) { NOT_BUILT({}); }
float MyConfigurationsManager::Commisions() { NOT_BUILT({}); }
float MyConfigurationsManager::DailyGemsTransferLimit() { NOT_BUILT({}); }
float MyConfigurationsManager::DailyCoinsTransferLimit() { NOT_BUILT({}); }
int MyConfigurationsManager::BonusCredits() { NOT_BUILT({}); }
int MyConfigurationsManager::BonusFacebookShare() { NOT_BUILT({}); }
int MyConfigurationsManager::BonusFacebookInvite() { NOT_BUILT({}); }
int MyConfigurationsManager::BonusWatchVideo() { NOT_BUILT({}); }
int MyConfigurationsManager::CountPerAds() { NOT_BUILT({}); }
bool MyConfigurationsManager::CanTransfer() { NOT_BUILT({}); }

#include "client/core/ConfigurationsManager.h"

SCRIPT(ConfigurationsManager, Script)

void ConfigurationsManager::DownloadLatestConfigurations(bool) { NOT_BUILT(); }
Json ConfigurationsManager::GetIAPList(ShopItemType) { NOT_BUILT({}); }
Json ConfigurationsManager::GetTelcomPayments() { NOT_BUILT({}); }
bool ConfigurationsManager::IsCODAAvailable() { NOT_BUILT({}); }
std::vector<std::string> ConfigurationsManager::GetTelcomNumbers() { NOT_BUILT({}); }
std::string ConfigurationsManager::GetPhoneBillType(const std::vector<std::string>&) { NOT_BUILT({}); }
Json ConfigurationsManager::GetCDNSettings() { NOT_BUILT({}); }
void ConfigurationsManager::CheckApplicationInfo() { NOT_BUILT(); }
void ConfigurationsManager::onAdvertisingIDRetrieved(const std::string&) { NOT_BUILT(); }
void ConfigurationsManager::onMessageBoxOKClicked(int) { NOT_BUILT(); }
void ConfigurationsManager::enabled() { NOT_BUILT(); }
void ConfigurationsManager::disabled() { NOT_BUILT(); }

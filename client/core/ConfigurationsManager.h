#pragma once
#include <string>
#include <vector>

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Resource.h"

// The server configuration: downloaded at most every five minutes, kept between runs, read by type.
class ConfigurationsManager : public Script {
public:
    static ConfigurationsManager* instance() { return sceneSingleton<ConfigurationsManager>(); }

    virtual void DownloadLatestConfigurations(bool bForce);
    virtual Json GetIAPList(ShopItemType type);

    Json GetTelcomPayments();
    bool IsCODAAvailable();
    std::vector<std::string> GetTelcomNumbers();
    std::string GetPhoneBillType(const std::vector<std::string>& telecomNumbers);
    Json GetCDNSettings();

    void CheckApplicationInfo();  // offers a newer version, takes over the commission
    void onAdvertisingIDRetrieved(const std::string& advertisingId);
    void onSignedIn(bool bSignedIn);
    void onSessionEnded(bool bAtTable);
    void onMessageBoxOKClicked(int returnedCode);

    void enabled() override;

protected:
    // False, with a warning, while nothing was ever downloaded. The warning may offer to download now.
    bool isFetched(bool bOffersDownload);

    Json configGame = Json::object(), configIAP = Json::object(), configGlobalSettigs = Json::object();
    Json game_types = Json::object(), configs = Json::object();  // parts of configGame

private:
    Task<> runGetCombinationHome();
    void ParseConfigs();
    void apply(const Json& application);
    bool bLoaded_ = false;  // the saved copies, or a download
    bool bDownloading_ = false;
};

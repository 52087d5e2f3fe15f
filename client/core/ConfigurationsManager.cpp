#include "client/core/ConfigurationsManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Application.h"
#include "client/core/OV_Combinations.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Profiler.h"
#include "client/core/OV_Telecom.h"
#include "client/core/OV_Utility.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/platform/OV_PushNotificationsManager.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

SCRIPT(ConfigurationsManager, Script, onMessageBoxOKClicked)

static constexpr std::chrono::minutes freshFor{5};

void ConfigurationsManager::enabled() {
    OV_Events::onAdvertisingIDRetrieved += {this, &ConfigurationsManager::onAdvertisingIDRetrieved};
    OV_Events::onUserAuthorised += {this, &ConfigurationsManager::onSignedIn};
    OV_Events::onUserRegistered += {this, &ConfigurationsManager::onSignedIn};
    OV_Events::onSessionEnded += {this, &ConfigurationsManager::onSessionEnded};
}
void ConfigurationsManager::onAdvertisingIDRetrieved(const std::string&) { DownloadLatestConfigurations(false); }

// Whoever starts without a connection signs in when there is one; a sign-out at a table has deleted what was saved.
void ConfigurationsManager::onSignedIn(bool bSignedIn) {
    if (!bSignedIn && !OV_Profile::AccessToken().empty()) onSessionEnded(false);
    if (bSignedIn && OV_Profile::ConfigGame().empty() && !bDownloading_) DownloadLatestConfigurations(false);
}

// A house that knows him no longer may have begun anew, and then it wants other signatures.
void ConfigurationsManager::onSessionEnded(bool bAtTable) {
    if (!bAtTable && !bDownloading_) DownloadLatestConfigurations(true);
}

void ConfigurationsManager::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode != 1) return;
    client().log("Trying to sync with the server configurations!");
    DownloadLatestConfigurations(false);
}

void ConfigurationsManager::DownloadLatestConfigurations(bool bForce) {
    client().log("DownloadLatestConfigurations!");
    const std::string saved = OV_Profile::ConfigLastUpdateTime;
    if (saved.empty() || bForce) {
        client().log("Syncing with the server configurations for the first time!");
    } else {
        const auto last = OV_Utility::ReadDate(saved);
        const auto now = client().utc();
        if (last && *last <= now && now - *last < freshFor) return ParseConfigs();
        client().log("Syncing with the server configurations!");
    }
    runGetCombinationHome().letGo();
}

Task<> ConfigurationsManager::runGetCombinationHome() {
    const Waiting sign(Waiting::Veil);
    bDownloading_ = true;
    const std::string slug = the<OV_Config>().configName;
    auto asked = OV_Combinations::GetCombinationHome(slug, "game,iap");
    const WebRequest reply = co_await std::move(asked);
    Json all;
    if (reply.responseCode == 200) {
        auto parsing = OV_Resource::LoadJObjectAsync(reply.text);
        all = co_await std::move(parsing);
    }
    bDownloading_ = false;
    if (all.empty() && !bLoaded_ && !OV_Profile::ConfigGame().empty()) {  // what it has was good the last time
        ParseConfigs();
        co_return;
    }
    if (all.empty()) {
        Notices::Message(&object(), "Server Error!",
                         "Note that you have to turn on the internet for the fist time to get the latest cofigurations",
                         MessageBoxType::OK_CANCEL, 1);
        co_return;
    }

    OV_Profile::ConfigLastUpdateTime = OV_Utility::ConvertToISODate(client().utc());
    Messenger<bool>::Invoke("OnConfigurationsUpdated", true);  // its listeners still read the old parts
    configGame = OV_Utility::ParseHashtable(all, "game");
    configIAP = OV_Utility::ParseHashtable(all, "iap");
    configGlobalSettigs = OV_Utility::ParseHashtable(all, slug);
    const Json application = OV_Utility::ParseHashtable(all, "application");
    OV_Profile::ConfigGame = configGame.dump();
    OV_Profile::ConfigIAP = configIAP.dump();
    OV_Profile::ConfigGlobalSettings = configGlobalSettigs.dump();
    OV_Profile::ApplicationInfo = application.dump();
    apply(application);
}

void ConfigurationsManager::ParseConfigs() {
    if (bLoaded_) return CheckApplicationInfo();
    const auto time = OV_Profiler::startRecordTime(false);
    configGame = OV_Resource::LoadJObject(OV_Profile::ConfigGame);
    configIAP = OV_Resource::LoadJObject(OV_Profile::ConfigIAP);
    configGlobalSettigs = OV_Resource::LoadJObject(OV_Profile::ConfigGlobalSettings);
    apply(OV_Resource::LoadJObject(OV_Profile::ApplicationInfo));
    time.EndRecordTime("Parsed Config");
}

void ConfigurationsManager::apply(const Json& application) {
    bLoaded_ = true;
    game_types = OV_Utility::ParseHashtable(configGame, "game_types");
    configs = OV_Utility::ParseHashtable(configGame, "configs");
    GlobalVariables::application = std::make_shared<OV_Application>(application);
    if (const int bonus = OV_Utility::ParseInt(configs, "bonus_credits"); bonus > 0)
        the<OV_Config>().serverConfig.BonusCredits = bonus;
    CheckApplicationInfo();
}

void ConfigurationsManager::CheckApplicationInfo() {
    the<OV_PushNotificationsManager>().UpdateOneSignalUserID();

    const double installed = OV_NativeWrapper::GetCurAppBundleVersion();
    const int newest = GlobalVariables::application ? GlobalVariables::application->bundle_code : 0;
    if (installed < newest) {
        Notices::NewVersion();
    } else {
        client().log(fmt::format("You got the latest version of the application : {} : {}", installed, newest));
    }

    if (const float commision = OV_Utility::ParseFloat(configs, "commision"); commision > 0)
        GlobalVariables::commision = commision;
}

bool ConfigurationsManager::isFetched(bool bOffersDownload) {
    if (!OV_Profile::ConfigGame().empty()) return true;
    Notices::Message(&object(), "Warning!",
                     "Configuration file not available and you need to sync with the server again!",
                     bOffersDownload ? MessageBoxType::OK_CANCEL : MessageBoxType::OK, bOffersDownload ? 1 : -1);
    return false;
}

Json ConfigurationsManager::GetIAPList(ShopItemType) {
    return isFetched(true) ? OV_Utility::ParseArray(configIAP, "coins") : Json::array();
}

Json ConfigurationsManager::GetTelcomPayments() {
    return isFetched(true) ? OV_Utility::ParseArray(configGlobalSettigs, "telecom_payments") : Json::array();
}

bool ConfigurationsManager::IsCODAAvailable() {
    const std::string country = OV_NativeWrapper::NetworkCountryISO();
    const Json channels = GetTelcomPayments();
    return std::any_of(channels.begin(), channels.end(), [&](const Json& entry) {
        const OV_Telecom channel(entry);
        return channel.type == "coda" && channel.published && channel.platforms.find("android") != std::string::npos &&
               channel.network_codes.find(country) != std::string::npos;
    });
}

std::vector<std::string> ConfigurationsManager::GetTelcomNumbers() {
    if (!isFetched(true)) return {};
    return OV_Extensions::toList(OV_Utility::ParseArray(configGlobalSettigs, "telecom_numbers"));
}

std::string ConfigurationsManager::GetPhoneBillType(const std::vector<std::string>& telecomNumbers) {
    const auto has = [&](const char* name) {
        return std::find(telecomNumbers.begin(), telecomNumbers.end(), name) != telecomNumbers.end();
    };
    return has("Telenor") && !has("Ooredoo") ? "telenor_bill" : "ooredoo_bill";
}

Json ConfigurationsManager::GetCDNSettings() {
    return isFetched(true) ? OV_Utility::ParseHashtable(configGlobalSettigs, "cdn_settings") : Json::object();
}

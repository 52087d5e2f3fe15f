#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "client/core/ServerType.h"
#include "engine/engine.h"
#include "engine/storage/json.h"

enum class PhoneOperatorType { MPT, Telenor, Ooredoo, None };
enum class ScreenOrientation { Landscape, Portrait };
NAMES(ScreenOrientation, Landscape, Portrait)

struct ServerConfig {  // how this application is known to one server
    std::string AppName = "app_name", AppID = "1", AppKey = "app_key";
    std::int32_t BonusCredits = 500;  // of a new account
};
struct CampaignConfig {  // the ads campaign
    std::string MongoID = "campaign_mongo_id", ID = "campaign_id", Key = "campaign_key", Secret = "campaign_secret";
};

// The back-end client's configuration. Its layout sets the switches; hosts, keys and outside links belong to one
// deployment and come from assets/deployment.json. The file that the environment variable DEPLOYMENT names is laid over
// it: keys stand there, outside the project.
class OV_Config : public Script {
public:
    static OV_Config* instance() { return sceneSingleton<OV_Config>(); }
    static std::string setting(std::string_view name);  // of the deployment; empty when it is not set
    static int BackEndPort();                           // of a house; its rooms and its chat have the next two

    bool bLocalHost = false;    // the developer host, with serverConfigLocal
    bool bDevelopment = false;  // the development host
    bool bTestPayments = false;
    bool bEasypointDemo = false;
    bool bVazizStore = true;
    ScreenOrientation screenOrientation = ScreenOrientation::Portrait;
    std::string curVersion = "1.0";
    double curBundleVersion = 1;  // the build number: rooms are matched on it
    std::string simulatedDeviceID = "123456";
    std::string appSKU = "app_sku";
    std::string uriScheme = "tamrel";
    std::string locale = "mm";  // the country when the phone knows none
    std::string BundleID = "bundle_id";
    std::string ChatPublicID = "chat_public_id";
    ServerConfig serverConfig, serverConfigLocal;
    CampaignConfig campaignConfig;
    std::string configName = "global-settings";  // settings slugs of the back-end
    std::string paymentConfig = "hiypay-config", codaPaymentConfig = "plv-coda-pay",
                telenorPaymentConfig = "telenor-config";

    inline static thread_local bool bReleaseVersion = true;  // off: diagnostic lines are logged too
    static void Log(const std::string& message);             // one of those lines

    inline static thread_local std::string otherHost;  // a machine whose services this game uses instead
    std::string Host() const;                          // scheme and host, without a final "/"
    // How this device is known there: its own identifier would open a guest's account at every other house, too.
    static std::string KnownAs(const std::string& deviceID);
    // Whether pictures and bundles are fetched from there. Addresses come from other players, too, who would learn who
    // looks at them; so only the back-end, the social network and the hosts in the setting "PictureHosts" are asked.
    static bool Trusts(std::string_view url);
    const ServerConfig& server() const { return bLocalHost ? serverConfigLocal : serverConfig; }
    std::string PartnerID() const;  // of the EasyPoints wallet
    std::string PartnerKey() const;
    std::string EasyPointHost() const;

    static std::string Platform() { return "android"; }
    static std::string ServerLocale();  // "global", "local" or "mm"
    static PhoneOperatorType OperatorType();
    static std::string DeviceID();
    // What requests are signed with. A toast tells which part of it is missing; then it is empty.
    static std::string AppSupport();

    static std::string GenericUserID();  // made and saved on first use
    static void GenericUserID(const std::string& id);
    static std::string GenerateUniqueID(int length);
    static std::string GenerateUniqueSessionName(int length);

    void created() override;

private:
    inline static thread_local Json deployment;
};

/*
 * Turns the deployment's JSON and the switches of the layout into the hosts, keys and identifiers
 * that the client asks for. Nearly everything of the deployment passes through setting(), which
 * reads and merges the files once and keeps the result for its thread. created() lays three blocks
 * of it over their defaults and only then starts the native wrapper. Host() picks the back-end
 * from the switches, and Trusts() measures foreign addresses against that choice.
 */
#include "client/core/OV_Config.h"

#include <cstdlib>
#include <sstream>

#include "client/account/OV_Player.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Application.h"
#include "client/core/OV_Utility.h"
#include "client/core/PlayerProfile.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/ui/Notices.h"
#include "engine/storage/cipher.h"
#include "engine/storage/files.h"
#include "engine/storage/folders.h"
#include "engine/web/address.h"

SCRIPT(OV_Config, Script, bLocalHost, bDevelopment, bTestPayments, bEasypointDemo, bVazizStore, screenOrientation,
       curVersion, curBundleVersion, simulatedDeviceID, appSKU, uriScheme, locale, BundleID, ChatPublicID, configName,
       paymentConfig, codaPaymentConfig, telenorPaymentConfig)

std::string OV_Config::setting(std::string_view name) {
    // The path that the kept settings were built with. It and the settings are thread_local, so
    // each thread reads the files on its first call, and again when the variable has changed.
    static thread_local std::string laidOver;
    const char* variable = std::getenv("DEPLOYMENT");
    const std::string own = variable ? variable : "";
    if (deployment.is_null() || laidOver != own) {
        Json all = OV_Resource::LoadJObject(readFile(assetPath("deployment.json")));
        const Json laid = own.empty() ? Json::object() : parseJson(readFile(own));
        // A merge patch that is no object would replace all settings instead of adding to them, so
        // it is refused first.
        if (!laid.is_object()) throw std::runtime_error("DEPLOYMENT names " + own + ", which holds no settings.");
        // Names in the second file win, the others stay, and a null removes its name: {"Port":
        // "9000"} changes the port and leaves DeveloperHost alone.
        all.merge_patch(laid);
        // Kept only after everything was read and merged: after a throw the former state stands
        // and the next call tries again.
        deployment = std::move(all);
        laidOver = own;
    }
    return OV_Utility::ParseString(deployment, name);
}

int OV_Config::BackEndPort() {
    // Text without a leading number becomes 0 and is refused, so a missing port throws as well.
    // The upper limit leaves room for the two ports that follow: 65533 + 2 = 65535.
    const int port = std::atoi(setting("Port").c_str());
    if (port < 1 || port > 65533) throw std::runtime_error("The setting Port is no number from 1 to 65533.");
    return port;
}

// What the setting does not name keeps its value.
template <class T>
static void take(const Json& data, const char* name, T& field) {
    if (data.contains(name)) readField(data, name, field);
}
static void read(ServerConfig& config, const std::string& name) {
    const Json data = OV_Resource::LoadJObject(OV_Config::setting(name));
    take(data, "AppName", config.AppName);
    take(data, "AppID", config.AppID);
    take(data, "AppKey", config.AppKey);
    take(data, "BonusCredits", config.BonusCredits);
}
static void read(CampaignConfig& config, const std::string& name) {
    const Json data = OV_Resource::LoadJObject(OV_Config::setting(name));
    take(data, "MongoID", config.MongoID);
    take(data, "ID", config.ID);
    take(data, "Key", config.Key);
    take(data, "Secret", config.Secret);
}

// serverConfig must be read before the wrapper starts, or the wrapper would get the default
// AppName.
void OV_Config::created() {
    read(serverConfig, "serverConfig");
    read(serverConfigLocal, "serverConfigLocal");
    read(campaignConfig, "campaignConfig");
    OV_NativeWrapper::Initialise(ChatPublicID, serverConfig.AppName);
}

void OV_Config::Log(const std::string& message) {
    if (!bReleaseVersion) client().log(message);
}

// The first match wins: otherHost, then bLocalHost, then bDevelopment, then production. Just the
// first two get the port added; the other settings must name their own if they need one.
std::string OV_Config::Host() const {
    if (!otherHost.empty()) return "http://" + otherHost + ":" + std::to_string(BackEndPort());
    if (bLocalHost) return "http://" + setting("DeveloperHost") + ":" + std::to_string(BackEndPort());
    if (bDevelopment) return "http://" + setting("DevelopmentHost");
    return "https://" + setting("ProductionHost");
}

// The house of this machine has one name, however it is reached.
std::string OV_Config::KnownAs(const std::string& deviceID) {
    const bool home = otherHost.empty() || isThisMachine(otherHost);
    // The line break keeps host and identifier apart, so that "ab" with "c" and "a" with "bc" do
    // not run together into the same text.
    return fingerprint((home ? "" : otherHost) + '\n' + deviceID);
}

// Scheme, host and port.
static std::string_view origin(std::string_view url) {
    const auto host = url.find("://");
    return host == url.npos ? "" : url.substr(0, url.find_first_of("/?#", host + 3));
}

bool OV_Config::Trusts(std::string_view url) {
    const auto from = origin(url);
    // Also turns away an empty origin, which would otherwise equal that of a SocialGraphURL that
    // is not set.
    if (!from.starts_with("http")) return false;
    const auto* config = sceneSingleton<OV_Config>("");
    // The views point into temporary strings that live until the end of this condition; they can't
    // be stored in variables for later.
    if ((config && from == origin(config->Host())) || from == origin(setting("SocialGraphURL"))) return true;
    // Hosts are separated by white space and compared whole: "pics" admits neither "a.pics" nor
    // "pics:81". Those need entries of their own.
    std::istringstream hosts(setting("PictureHosts"));
    for (std::string host; hosts >> host;)
        if (from == "https://" + host || from == "http://" + host) return true;
    return false;
}

// One switch decides identifier, key and host alike, so the three belong to the same side.
std::string OV_Config::PartnerID() const { return setting(bEasypointDemo ? "DemoPartnerID" : "PartnerID"); }
std::string OV_Config::PartnerKey() const { return setting(bEasypointDemo ? "DemoPartnerKey" : "PartnerKey"); }
std::string OV_Config::EasyPointHost() const { return setting(bEasypointDemo ? "DemoEasyPointHost" : "EasyPointHost"); }

// Any other server name, an empty one included, counts as "mm".
std::string OV_Config::ServerLocale() {
    const std::string server = PlayerProfile::Server;
    return server == "Global" ? "global" : server == "Local" ? "local" : "mm";
}

PhoneOperatorType OV_Config::OperatorType() {
    const std::string number = OV_NativeWrapper::PhoneNum();
    // Guards the third character, which decides below, and the last two, which are logged: "097"
    // leads to Telenor.
    if (number.size() < 3) return PhoneOperatorType::None;
    Log("Getting telephone number : .." + number.substr(number.size() - 2));
    switch (number[2]) {
        case '9':
            return PhoneOperatorType::Ooredoo;
        case '7':
            return PhoneOperatorType::Telenor;
        default:
            return PhoneOperatorType::MPT;
    }
}

std::string OV_Config::DeviceID() { return GlobalVariables::advertisingId; }

std::string OV_Config::AppSupport() {
    // Shows the toast and supplies the empty result. The checks run in order and stop at the first
    // gap, so one toast appears even if several parts are missing.
    const auto missing = [](const char* what) {
        Notices::Toast(what);
        return std::string();
    };
    const auto& application = GlobalVariables::application;
    if (!application || application->app_secret.empty()) return missing("Empty Application Secret");
    if (application->content_key.empty()) return missing("Empty Application Content Key");
    const std::string& player = GlobalVariables::Player().my_id;
    if (player.empty()) return missing("Invalid Player ID");
    return application->app_secret + application->content_key + player;
}

// A length of zero or less gives an empty text.
static std::string randomText(int length, std::string_view alphabet) {
    std::string text;
    for (int i = 0; i < length; ++i) text += alphabet[client().randomInt(0, static_cast<int>(alphabet.size()))];
    return text;
}

static constexpr Saved<std::string> prefGenericUserId{"generics_user_id"};

std::string OV_Config::GenericUserID() {
    // The alphabet has neither the letter O nor the digit 0, which are easily confused.
    if (prefGenericUserId().empty()) prefGenericUserId = randomText(12, "ABCDEFGHIJKLMNPQRSTUVWXYZ123456789");
    return prefGenericUserId;
}
// Storing an empty text makes the next reading draw and save a new one.
void OV_Config::GenericUserID(const std::string& id) { prefGenericUserId = id; }

std::string OV_Config::GenerateUniqueID(int length) {
    return randomText(length, "ABCDEFGHIJKLMNPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz123456789");
}
std::string OV_Config::GenerateUniqueSessionName(int length) {
    // The leading sign comes on top of the length: 5 gives six characters.
    return "#" + randomText(length, "1234567890!@#$%^&*()_+");
}

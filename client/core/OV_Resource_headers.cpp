// What every request carries, and the signature of those that change money or custom data.
#include <openssl/evp.h>
#include <openssl/hmac.h>

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Resource.h"
#include "client/core/OV_Utility.h"
#include "client/platform/OV_NativeWrapper.h"

std::string OV_Resource::AppID() { return the<OV_Config>().server().AppID; }
std::string OV_Resource::AppKey() { return the<OV_Config>().server().AppKey; }

// Values under these keys are overwritten. AddAppDetails is the variant that refuses to do so.
void OV_Resource::AddDefaultHeaders(Json& table) {
    table["Content-Type"] = "application/json";
    table["x-auth-token"] = OV_Profile::AccessToken();
    table["app_id"] = AppID();
    table["app_key"] = AppKey();
    table["device_id"] = GlobalVariables::advertisingId;
    table["platform"] = OV_Config::Platform();
    table["country_code"] = OV_NativeWrapper::NetworkCountryISO();
    table["bundle_code"] = static_cast<std::int32_t>(OV_NativeWrapper::GetCurAppBundleVersion());
    // Half the count of 100-nanosecond ticks since year 1, so it grows by 5,000,000 a second.
    table["random_seed"] = OV_Utility::ToTicks(client().utc()) / 2;
}

// The defaults are made in a table of their own first, because AddDefaultHeaders would overwrite a
// clashing key unnoticed. Keys are checked one by one, so entries copied before a clash stay in
// the table when this throws.
void OV_Resource::AddAppDetails(Json& table) {
    Json details = Json::object();
    AddDefaultHeaders(details);
    for (auto& [key, value] : details.items()) {
        if (table.contains(key)) throw std::invalid_argument("the table has a " + key + " already");
        table[key] = value;
    }
}

Json OV_Resource::unsent(const Json& own) {
    Json table = Json::object();
    AddAppDetails(table);
    // The caller's own values come second and so win over the defaults.
    table.update(own);
    return table;
}

static std::string base64Url(std::string_view bytes) {
    // Four characters for every three bytes begun, and one more for the zero that EVP_EncodeBlock
    // writes at the end. Four bytes need 9: the call returns 8, and without the two "=" 6
    // characters remain.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    const int length =
        EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                        reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size()));
    text.resize(static_cast<std::size_t>(length));
    while (text.ends_with('=')) text.pop_back();
    // The URL alphabet of Base64 has "-" and "_" in place of "+" and "/".
    for (char& c : text) c = c == '+' ? '-' : c == '/' ? '_' : c;
    return text;
}

static std::string signatureOf(std::string_view text, const std::string& key) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), reinterpret_cast<const unsigned char*>(text.data()),
         text.size(), digest, &length);
    // The digest is raw bytes and may contain zeros, so its length has to go with it.
    return {reinterpret_cast<char*>(digest), length};
}

void OV_Resource::AddOneTimeToken(Json& headers, const std::string& base_url) {
    using namespace std::chrono;
    const std::string key = OV_Config::AppSupport();
    const Json claims = {{"app_id", AppID()},
                         {"app_key", AppKey()},
                         {"timestamp", duration_cast<milliseconds>(client().utc().time_since_epoch()).count()},
                         {"base_url", base_url}};
    // The signature covers exactly this encoded text, so the same string is signed and sent.
    // Dumping the claims a second time would read the clock again only if they were rebuilt, but
    // any changed byte breaks the signature.
    const std::string token = base64Url(R"({"alg":"HS256","typ":"JWT"})") + "." + base64Url(claims.dump());
    headers["x-auth-signature"] = token + "." + base64Url(signatureOf(token, key));
}

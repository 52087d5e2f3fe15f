// The carrier's payment inside the plug-in. Its outcome comes to OrvantaManager.
#include <fmt/format.h>

#include "client/core/OV_Config.h"
#include "client/payments/OV_IAPManager.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/ui/Notices.h"

// In characters; a setting shorter than this is treated as no key.
static constexpr std::size_t shortestKey = 12;

// Has to run before InitialiseCODAPayment and on the same thread: the tables are thread_local, and
// a lookup in an unfilled one finds nothing.
void OV_IAPManager::AssignCODATable() {
    static constexpr struct {
        const char *code, *country, *currency;
        std::int16_t number;  // of the country and of its currency
    } all[] = {{"mm", "Myanmar", "mmk", 104},
               {"sg", "Singapore", "sgd", 702},
               {"th", "Thailand", "thb", 764},
               {"my", "Malaysia", "myr", 458},
               {"id", "Indonesia", "idr", 360}};
    for (auto& entry : all) {
        tableCODACountry[entry.code] = entry.country;
        tableCODACurrency[entry.code] = entry.currency;
        // One number serves both tables: "th" gives 764 as country and as currency.
        tableCODACountryCode[entry.code] = tableCODACurrencyCode[entry.code] = entry.number;
    }
}

template <class T>
static T of(const std::map<std::string, T>& table, const std::string& code) {
    // find() leaves the table as it is, where operator[] would add the missing code. An unknown
    // one gives an empty string or 0.
    const auto found = table.find(code);
    return found == table.end() ? T{} : found->second;
}

void OV_IAPManager::InitialiseCODAPayment(std::string networkCode) {
    if (networkCode.empty()) networkCode = "mm";
    codaCountry = of(tableCODACountry, networkCode);
    codaCurrency = of(tableCODACurrency, networkCode);
    codaCountryCode = of(tableCODACountryCode, networkCode);
    codaCurrencyCode = of(tableCODACurrencyCode, networkCode);
    const std::string key = OV_Config::setting("CodaAPIKey");
    // With 11 characters the plug-in is not started, with 12 it is. Country and currency are
    // already set by then.
    if (key.size() < shortestKey) return;
    OV_NativeWrapper::InitialiseCODAPayment(key, codaEnvironment, codaCountry, codaCurrency, codaCountryCode,
                                            codaCurrencyCode);
}

void OV_IAPManager::UseCODAPayment(const OV_IAP& iapItem) {
    if (!OV_NativeWrapper::HasPhone()) {
        Notices::Toast("ID_NoPhoneHere");
        return;
    }
    const std::string item = fmt::format("{}_{}", iapItem.iap_type, iapItem.localised_price);
    client().log("Paying with CODA Payment");
    // Begun before the plug-in takes over, so that its outcome meets an open payment with this
    // pack.
    payments.begin("coda", "coda", iapItem);
    OV_NativeWrapper::PayWithCODA(OV_Config::GenerateUniqueID(10), item, item, iapItem.localised_price);
}

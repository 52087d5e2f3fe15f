/*
 * Reads a shop pack from JSON, works out its price for the SIM card's country, compares that price
 * with a paid sum and writes the pack out as JSON. Costs() relies on the price that SetData worked
 * out.
 */
#include "client/catalogue/OV_IAP.h"

#include <cmath>

#include "client/core/Fields.h"
#include "client/platform/OV_NativeWrapper.h"

void OV_IAP::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "sku", sku, "image_url", image_url, "bonus_message", bonus_message, "icon", icon, "type", type,
               "iap_type", iap_type, "iap_ids", iap_ids, "bonus_percentage", bonus_percentage, "credits", credits,
               "bonus_credits", bonus_credits, "bonus_gems", bonus_gems, "gems", gems, "money_points", money_points,
               "tickets", tickets, "price", price, "published", published, "discounted", discounted);
    // The ids of the stores lie inside iap_ids, so this must follow the read that fills it.
    readFields(iap_ids, "appstore_id", appstore_id, "playstore_id", playstore_id, "amazon_id", amazon_id,
               "dingastore_id", dingastore_id, "telenor_product_code", telenor_product_code, "telenor_offer_name",
               telenor_offer_name);

    languageCode = OV_NativeWrapper::SimCountryISO();
    localised_price = OV_Utility::ParseFloat(price, languageCode);
    // A country without a price above 0 gets the "en" one: for SIM "sg" with "sg" 0 and "en" 0.99
    // the result is 0.99. Myanmar has no such fallback.
    if (languageCode != "mm" && localised_price <= 0) localised_price = OV_Utility::ParseFloat(price, "en");
}

// Rounding hides the gap between float and double: 0.99 is stored slightly differently in each,
// yet both give 99 here.
bool OV_IAP::Costs(double paid) const { return std::llround(paid * 100) == std::llround(localised_price * 100.0); }

// The store ids stand at the top level here, while SetData reads them from within iap_ids. The
// price is the whole table, not the localised one.
std::string OV_IAP::toJSON() const {
    return Json{{"sku", sku},
                {"bonus_message", bonus_message},
                {"icon", icon},
                {"type", type},
                {"iap_type", iap_type},
                {"appstore_id", appstore_id},
                {"playstore_id", playstore_id},
                {"dingastore_id", dingastore_id},
                {"bonus_percentage", bonus_percentage},
                {"credits", credits},
                {"gems", gems},
                {"title", title},
                {"description", description},
                {"price", price}}
        .dump();
}

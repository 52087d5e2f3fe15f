#pragma once
#include "client/core/OV_Resource.h"

// A pack that can be bought, and the row in which the shop shows any good.
class OV_IAP : public OV_Resource {
public:
    OV_IAP() = default;
    explicit OV_IAP(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;
    std::string toJSON() const;
    bool Costs(double paid) const;  // in whole cents or kyats

    std::string sku, image_url, bonus_message, icon, type;
    std::string iap_type;  // "coin", "gem", "tickets" ...
    std::string appstore_id, playstore_id, amazon_id, dingastore_id, telenor_product_code, telenor_offer_name;
    Json price = Json::object();  // by country
    Json iap_ids = Json::object();
    std::int32_t bonus_percentage = 0, credits = 0, bonus_credits = 0, bonus_gems = 0;
    std::int32_t gems = 0, money_points = 0, tickets = 0;
    float localised_price = 0;  // for the country of the SIM card
    bool published = false, discounted = false;
};

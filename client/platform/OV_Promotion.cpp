/*
 * Fills an offer from a JSON record, writes its main fields back as JSON, and turns a list reply
 * into such offers. Both the constructor and the reply handler go through SetData, so a new field
 * is read there.
 */
#include "client/platform/OV_Promotion.h"

#include "client/core/Fields.h"

void OV_Promotion::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "credits", credits, "gems", gems, "tickets", tickets, "dealer_tickets",
               dealer_tickets, "vip_days", vip_days, "price_en", price_en, "images", images, "images_mm", images_mm,
               "store_ids", store_ids, "start_date", start_date, "end_date", end_date);
    // Read as a whole number, then widened: a float holds whole numbers exactly up to 16,777,216.
    price_mm = static_cast<float>(OV_Utility::ParseInt(data, "price_mm"));
}

std::string OV_Promotion::toJSON() const {
    // Images, store ids and the two dates are left out, so this text alone can't rebuild an offer.
    return OV_Extensions::toJson({{"title", title},
                                  {"slug", slug},
                                  {"description", description},
                                  {"credits", credits},
                                  {"gems", gems},
                                  {"tickets", tickets},
                                  {"dealer_tickets", dealer_tickets},
                                  {"vip_days", vip_days},
                                  {"price_en", price_en},
                                  {"price_mm", price_mm}});
}

SCRIPT(Box_Promotions, Script, onMessageBoxOKClicked)

void Box_Promotions::callbackRequests(const WebRequest& request) {
    if (request.responseCode != 200) return;
    for (auto& record : OV_Resource::LoadJArray(request.text)) OV_Promotion{record};
}

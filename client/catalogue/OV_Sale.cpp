/*
 * Reads a purchase with its nested item and buyer from JSON, and builds the bodies for recording a
 * sale or an attempt at one.
 */
#include "client/catalogue/OV_Sale.h"

#include "client/core/Fields.h"

void OV_Sale::SetData(const Json& data) {
    OV_Resource::SetData(data);
    // The key "player" fills bought_player; the other keys match their fields.
    readFields(data, "iap_item", iap_item, "player", bought_player, "referral_claimed", referral_claimed, "source",
               source, "source_type", source_type);
}

Json OV_Sale::AddSaleRecord(std::string iap_item, std::string source, std::string source_type, Reply) {
    return unsent({{"iap_item", iap_item}, {"source", source}, {"source_type", source_type}});
}
Json OV_Sale::AddAttemptedSaleRecord(std::string iap_item, std::string source, std::string source_type, Reply) {
    return unsent({{"iap_item", iap_item}, {"source", source}, {"source_type", source_type}});
}

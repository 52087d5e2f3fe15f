/*
 * Puts the parameters of older payment requests into JSON and hands that back to the caller at
 * once, and reads a payment from JSON. The direct charge and the top-up card also take the pack
 * now chosen from GlobalVariables, so that has to be set before they are called. The other two
 * requests depend on their arguments alone.
 */
#include "client/payments/OV_Payment.h"

#include "client/catalogue/OV_IAP.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"

// Names and targets alternate, so a new field needs both. created_at and updated_at are inherited,
// not declared in OV_Payment.
void OV_Payment::SetData(const Json& data) {
    readFields(data, "recipientMsisdn", recipientMsisdn, "clientTransId", clientTransId, "status", status, "timestamp",
               timestamp, "created_at", created_at, "updated_at", updated_at);
}

// Gives the pack as JSON text, so iap_item is a string inside the request and not a nested object.
// Without a chosen pack it is an empty string and the field is still there.
static std::string currentPack() { return GlobalVariables::iapItem ? GlobalVariables::iapItem->toJSON() : ""; }

// The amount is text here, unlike the number in StartPayment; the caller formats it.
Json OV_Payment::MakeTelenorDirectBillingPayment(const std::string& product_code, const std::string& ph_no,
                                                 const std::string& amount, Reply) {
    return OV_Resource::unsent({{"product_code", product_code},
                                {"ph_no", ph_no},
                                {"amount", amount},
                                {"telenor_config", "telenor-config"},
                                {"iap_item", currentPack()}});
}
Json OV_Payment::MakePaymentFromTopupCard(const std::string& telecom_type, const std::string& topup_code, Reply) {
    return OV_Resource::unsent(
        {{"telecom_type", telecom_type}, {"topup_code", topup_code}, {"iap_item", currentPack()}});
}
Json OV_Payment::ExchangeWithBills(const std::string& ph_no, int gift_points_amount, Reply) {
    return OV_Resource::unsent({{"ph_no", ph_no}, {"gift_points_amount", gift_points_amount}});
}

Json OV_PhoneBillPayment::StartPayment(int amount_to_pay, const std::string& telecom, const std::string& sender_ph_no,
                                       int gems_to_add, int credits_to_add, int money_points_to_add, int tickets_to_add,
                                       Reply) {
    return OV_Resource::unsent({{"amount_to_pay", amount_to_pay},
                                {"telecom", telecom},
                                {"sender_ph_no", sender_ph_no},
                                {"gems_to_add", gems_to_add},
                                {"credits_to_add", credits_to_add},
                                {"money_points_to_add", money_points_to_add},
                                {"tickets_to_add", tickets_to_add}});
}

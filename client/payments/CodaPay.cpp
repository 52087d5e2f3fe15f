/*
 * Starts a Coda payment by opening its page with the pack and operator in the address, and claims
 * a finished one by its ids. Both requests name the same settings.
 */
#include "client/payments/CodaPay.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"

SCRIPT(CodaPay, PaymentPage)

void CodaPay::MakePayment(OV_Telecom channel, CODAPaymentType paymentType) {
    telecom = std::move(channel);
    // A pack must have been chosen before this call, as the pointer is followed unchecked.
    const OV_IAP& pack = *GlobalVariables::iapItem;
    Json query = Json::object();
    OV_Resource::AddAppDetails(query);
    // The operator's code comes from telecom because channel has been moved from. The price loses
    // its fraction: 1500.75 is sent as 1500.
    query.update({{"settings_slug", the<OV_Config>().codaPaymentConfig},
                  {"gems", pack.gems},
                  {"credits", pack.credits},
                  {"code", telecom.operator_code},
                  {"name", pack.sku},
                  {"price", static_cast<int>(pack.localised_price)},
                  {"type", static_cast<int>(paymentType)},
                  {"html", "true"}});
    Open(addressOf("/v1/payment/coda/init", query));
}

const PaymentPage::Words& CodaPay::words() const {
    static const Words all{{"success", "your purchase is confirmed", "completed"}, 0.5, "CodaPay"};
    return all;
}

Task<WebRequest> OV_CodaPay::Claim(Reasons, std::string txn_id, std::string order_id, Reply to) {
    return request("Claim").post(
        "/payment/coda/claim",
        {{"txn_id", txn_id}, {"order_id", order_id}, {"settings_slug", the<OV_Config>().codaPaymentConfig}}, to);
}

/*
 * Builds the query for a purchase of the current pack, opens the resulting page and supplies the
 * words that the base class asks for through words().
 */
#include "client/payments/HiyPay.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"

SCRIPT(HiyPay, PaymentPage)

static constexpr int kyat = 104;

Json HiyPay::queryFor(const OV_Telecom& channel) {
    // A pack must have been chosen before: the pointer is dereferenced unchecked.
    const OV_IAP& pack = *GlobalVariables::iapItem;
    Json query = Json::object();
    OV_Resource::AddAppDetails(query);
    // The cast drops any fraction of the price: 1500.75 goes out as 1500.
    query.update({{"settings_slug", the<OV_Config>().paymentConfig},
                  {"amount", static_cast<int>(pack.localised_price)},
                  {"gems", pack.gems},
                  {"credits", pack.credits},
                  {"operator_code", channel.operator_code},
                  {"product_name", pack.sku},
                  {"currency_code", kyat},
                  {"merchant_parameter", pack.sku},
                  {"lang", channel.lang},
                  {"country_code", "MM"},
                  {"html", true}});
    return query;
}

void HiyPay::MakePayment(OV_Telecom channel, bool bTest) {
    // Stored first, since queryFor below reads the member; the parameter is moved from.
    telecom = std::move(channel);
    Open(bTest ? OV_Config::setting("HiyPayTestPage") : addressOf("/v1/payment/hiypay/web", queryFor(telecom)));
}

const PaymentPage::Words& HiyPay::words() const {
    static const Words all{{"successful"}, 3, "HiyPay"};
    return all;
}

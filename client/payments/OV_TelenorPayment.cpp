/*
 * Posts charges to a Telenor bill through the back-end, once for a pack and once for a
 * subscription. Both calls return the task of the request and pass the caller's Reply on to it.
 */
#include "client/payments/OV_TelenorPayment.h"

Task<WebRequest> OV_TelenorPayment::DirectCharging(std::string telenor_config, Json iap_info, std::string product_code,
                                                   std::string ph_no, int amount, int credits, int gems, int tickets,
                                                   std::string payment_id, Reply to) {
    // Asking again for the same purchase must carry the same payment_id; a new id stands for a new
    // charge.
    return request("DirectCharging")
        .post("/payment/telenor/direct_chargings",
              {{"telenor_config", telenor_config},
               {"iap_info", iap_info},
               {"product_code", product_code},
               {"ph_no", ph_no},
               {"amount", amount},
               {"credits", credits},
               {"gems", gems},
               {"tickets", tickets},
               {"payment_id", payment_id}},
              to);
}

// Only the phone number goes into the body; the unnamed parameters do not influence the request.
Task<WebRequest> OV_TelenorPayment::MakeSubscriptionPayment(std::string, Json, std::string, std::string,
                                                            std::string ph_no, int, std::string, Reply to) {
    return request("MakeSubscriptionPayment").post("/payment/telenor/subscriptions", {{"ph_no", ph_no}}, to);
}

#pragma once
#include "client/core/OV_Resource.h"

// The back-end charges a pack to a telephone bill and credits it.
class OV_TelenorPayment : public OV_Resource {
public:
    // A charge with the same `payment_id` is made once, however often it is asked for.
    static Task<WebRequest> DirectCharging(std::string telenor_config, Json iap_info, std::string product_code,
                                           std::string ph_no, int amount, int credits, int gems, int tickets,
                                           std::string payment_id, Reply to = {});
    static Task<WebRequest> MakeSubscriptionPayment(std::string telenor_config, Json iap_info,
                                                    std::string subscription_type, std::string product_code,
                                                    std::string ph_no, int amount, std::string action, Reply to = {});
};

#pragma once
#include "client/account/OV_Player.h"
#include "client/catalogue/OV_IAP.h"

// A purchase. The requests are put together and sent nowhere.
class OV_Sale : public OV_Resource {
public:
    OV_Sale() = default;
    explicit OV_Sale(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    OV_IAP iap_item;
    OV_Player bought_player;
    bool referral_claimed = false;
    std::string source, source_type;  // where it came from

    static Json AddSaleRecord(std::string iap_item, std::string source, std::string source_type, Reply to = {});
    static Json AddAttemptedSaleRecord(std::string iap_item, std::string source, std::string source_type,
                                       Reply to = {});
};

#pragma once
#include "client/core/OV_Resource.h"

// A package on offer for some days. The requests send nothing; their callbacks never run.
class OV_Promotion : public OV_Resource {
public:
    OV_Promotion() = default;
    explicit OV_Promotion(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;
    std::string toJSON() const;

    std::string slug, appstore_id;
    std::int32_t credits = 0, gems = 0, tickets = 0, dealer_tickets = 0, vip_days = 0;
    float price_en = 0, price_mm = 0;
    Json images = Json::object(), images_mm = Json::object(), store_ids = Json::object();
    DateTime start_date, end_date;

    static void GetPromotionPackages(Reply = {}) {}
    static void CachePromotionPackages(Reply = {}) {}
};

// Reads the list of offers and shows none of them.
class Box_Promotions : public Script {
public:
    static Box_Promotions* instance() { return sceneSingleton<Box_Promotions>(); }
    void callbackRequests(const WebRequest& request);
    void onMessageBoxOKClicked(int) {}
};

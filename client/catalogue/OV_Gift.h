#pragma once
#include "client/core/OV_Resource.h"

// A prize of the real world, such as a phone-bill top-up. The requests are put together and sent nowhere.
class OV_Gift : public OV_Resource {
public:
    OV_Gift() = default;
    explicit OV_Gift(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string app_id, user_id, player_id, name, type, gift_code, icon;
    Json application = Json::object();
    std::int32_t amount = 0;  // in kyats
    std::int32_t usd = 0;
    std::int32_t required_credits = 0;  // coins and gift points must both reach it

    static Json RequestManualGift(std::string type, int amount, std::string ph_no, int required_credits,
                                  bool is_bill_point, Reply to = {});
    static Json RequestGiftFromMoneyPoints(std::string type, int amount, std::string ph_no, int required_credits,
                                           Reply to = {});
    static Json RequestGift(std::string type, int amount, int required_credits, Reply to = {});
    static Json ExchangeWithBillPoints(std::string type, int amount, int required_points, Reply to = {});
    static Json GetUserGifts(int page_index, int count_per_page, Reply to = {});
    static Json GetPlayerGifts(int page_index, int count_per_page, Reply to = {});
    static Json GetGiftBrief(Reply to = {});
};

struct ContentInfo {
    ContentInfo() = default;
    explicit ContentInfo(const Json& data) { SetData(data); }
    void SetData(const Json& data);

    std::int32_t ChapterNum = 0, LessonNum = 0;
    std::string ContentID, TextID, Title, ContentEng, ContentMM;
};

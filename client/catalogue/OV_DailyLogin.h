#pragma once
#include "client/core/OV_Resource.h"

// One day of the login calendar.
class OV_DailyLogin {
public:
    OV_DailyLogin() = default;
    explicit OV_DailyLogin(const Json& data) { SetData(data); }
    void SetData(const Json& data);

    bool PaysCoins() const { return bonus_type == "coins" || bonus_type == "coin"; }
    bool PaysGems() const { return bonus_type == "gems" || bonus_type == "gem"; }

    std::string bonus_type;  // "coin(s)" and "gem(s)" pay the amount; "house" and "car" show a picture only
    std::string image_url, car_id, house_id;
    std::int32_t day_index = 0, bonus_credits = 0;
};

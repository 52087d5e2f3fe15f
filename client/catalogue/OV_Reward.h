#pragma once
#include "client/core/OV_Resource.h"

// A prize of the rewards catalogue: money, tickets, points or a phone-bill top-up.
class OV_Reward : public OV_Resource {
public:
    OV_Reward() = default;
    explicit OV_Reward(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string slug;
    std::string type;  // "coin001", "gem001", "bill001" ...
    std::string country_code;
    Json images = Json::object();
    bool require_approval = false;
    std::int32_t credits = 0, gems = 0, tickets = 0, points = 0;
    std::int32_t ph_bill_amount = 0;  // in kyats; 1 and more make it a phone-bill prize
    float chance = 0;

    static Task<WebRequest> GetRewards(Paging page, Reply to = {});
    static Task<WebRequest> GetMyRewards(Paging page, Reply to = {});
    // The reply holds "reward", "claimed_reward" and "player", who takes the place of the signed-in one before the
    // callback runs.
    static Task<WebRequest> ClaimReward(std::string reward_id, Reasons why, std::string claimed_type, std::string type,
                                        Json amount, Reply to = {});
    // The reply's "can_claim" says whether a phone-bill prize may be drawn.
    static Task<WebRequest> GetClaimedInfo(Reply to = {});
    static Task<WebRequest> ClaimPhoneBillReward(std::string claimed_reward_id, std::string claimed_type,
                                                 std::string ph_no, Reply to = {});
};

// Highest chance first.
struct SortByChanceHelper {
    static int Compare(const OV_Reward& x, const OV_Reward& y);
};

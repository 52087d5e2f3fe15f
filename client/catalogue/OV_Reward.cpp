/*
 * Reads a prize from JSON, builds the requests that list and claim prizes, and orders prizes by
 * chance. Claiming has two forms: one takes the id of a reward, the other, for phone bills, the id
 * of a reward already claimed.
 */
#include "client/catalogue/OV_Reward.h"

#include "client/core/Fields.h"

void OV_Reward::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "country_code", country_code, "images", images, "require_approval",
               require_approval, "credits", credits, "gems", gems, "tickets", tickets, "points", points,
               "ph_bill_amount", ph_bill_amount, "chance", chance);
}

Task<WebRequest> OV_Reward::GetRewards(Paging page, Reply to) {
    return request("GetRewards").get("/rewards", page, to);
}

Task<WebRequest> OV_Reward::GetMyRewards(Paging page, Reply to) {
    return request("GetMyRewards").get("/rewards/me", page, to);
}

Task<WebRequest> OV_Reward::ClaimReward(std::string reward_id, Reasons why, std::string claimed_type, std::string type,
                                        Json amount, Reply to) {
    // The player is one field among others in this reply, hence checkPlayerFromField where the
    // shop's purchases use checkPlayer.
    return request("ClaimReward")
        .refreshing(checkPlayerFromField)
        .post(path("/rewards/{}/claim", reward_id),
              why.with({{"claimed_type", claimed_type}, {"type", type}, {"amount", amount}}), to);
}

Task<WebRequest> OV_Reward::GetClaimedInfo(Reply to) {
    return request("GetClaimedInfo").get("/rewards/claimed_info", {}, to);
}

Task<WebRequest> OV_Reward::ClaimPhoneBillReward(std::string claimed_reward_id, std::string claimed_type,
                                                 std::string ph_no, Reply to) {
    return request("ClaimPhBillReward")
        .post(path("/rewards/claimed_rewards/{}/claim", claimed_reward_id),
              {{"claimed_type", claimed_type}, {"ph_no", ph_no}}, to);
}

int SortByChanceHelper::Compare(const OV_Reward& x, const OV_Reward& y) {
    // Negative when x has the higher chance, so x comes first: 0.5 against 0.2 gives 0 - 1 = -1,
    // the reverse gives 1, and equal chances give 0.
    return (y.chance > x.chance) - (y.chance < x.chance);
}

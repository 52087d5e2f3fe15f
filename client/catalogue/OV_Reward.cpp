#include "client/catalogue/OV_Reward.h"

#include "client/core/Fields.h"
#include "client/core/Paging.h"
#include "client/core/Reasons.h"

void OV_Reward::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "country_code", country_code, "images", images, "require_approval",
               require_approval, "credits", credits, "gems", gems, "tickets", tickets, "points", points,
               "ph_bill_amount", ph_bill_amount, "chance", chance);
}

Task<WebRequest> OV_Reward::GetRewards(std::string order_by, std::string order, int page_index, int count_per_page,
                                       std::string fields, RequestCallback callback, bool bShowErrorToast) {
    return request("GetRewards")
        .get("/rewards", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Reward::GetMyRewards(std::string order_by, std::string order, int page_index, int count_per_page,
                                         std::string fields, RequestCallback callback, bool bShowErrorToast) {
    return request("GetMyRewards")
        .get("/rewards/me", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Reward::ClaimReward(std::string reward_id, std::string reason_primary, std::string reason_secondary,
                                        std::string note, std::string claimed_type, std::string type, Json amount,
                                        RequestCallback callback, bool bShowErrorToast) {
    return request("ClaimReward")
        .refreshing(checkPlayerFromField)
        .post(path("/rewards/{}/claim", reward_id),
              withReasons(reason_primary, reason_secondary, note,
                          {{"claimed_type", claimed_type}, {"type", type}, {"amount", amount}}),
              callback, bShowErrorToast);
}

Task<WebRequest> OV_Reward::GetClaimedInfo(RequestCallback callback, bool bShowErrorToast) {
    return request("GetClaimedInfo").get("/rewards/claimed_info", {}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Reward::ClaimPhoneBillReward(std::string claimed_reward_id, std::string claimed_type,
                                                 std::string ph_no, RequestCallback callback, bool bShowErrorToast) {
    return request("ClaimPhBillReward")
        .post(path("/rewards/claimed_rewards/{}/claim", claimed_reward_id),
              {{"claimed_type", claimed_type}, {"ph_no", ph_no}}, callback, bShowErrorToast);
}

int SortByChanceHelper::Compare(const OV_Reward& x, const OV_Reward& y) {
    return (y.chance > x.chance) - (y.chance < x.chance);
}

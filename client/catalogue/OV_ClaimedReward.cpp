#include "client/catalogue/OV_ClaimedReward.h"

#include "client/core/Fields.h"
#include "client/core/Paging.h"

void OV_ClaimedReward::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "reward", reward, "claimed", claimed);
}

Task<WebRequest> OV_ClaimedReward::GetMyClaimedRewards(std::string order_by, std::string order, int page_index,
                                                       int count_per_page, std::string fields, RequestCallback callback,
                                                       bool bShowErrorToast) {
    return request("GetMyClaimedRewards")
        .get("/claimed_rewards/me", Paging{order_by, order, page_index, count_per_page, fields}, callback,
             bShowErrorToast);
}

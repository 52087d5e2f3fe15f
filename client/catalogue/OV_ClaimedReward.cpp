/*
 * Reads a received prize from JSON, base fields first, and asks for the player's own prizes page
 * by page.
 */
#include "client/catalogue/OV_ClaimedReward.h"

#include "client/core/Fields.h"

void OV_ClaimedReward::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "reward", reward, "claimed", claimed);
}

Task<WebRequest> OV_ClaimedReward::GetMyClaimedRewards(Paging page, Reply to) {
    return request("GetMyClaimedRewards").get("/claimed_rewards/me", page, to);
}

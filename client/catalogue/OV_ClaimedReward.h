#pragma once
#include "client/core/OV_Resource.h"

// A prize that the player received, and whether it has been delivered.
class OV_ClaimedReward : public OV_Resource {
public:
    OV_ClaimedReward() = default;
    explicit OV_ClaimedReward(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    Json reward = Json::object();
    bool claimed = false;

    static Task<WebRequest> GetMyClaimedRewards(Paging page, Reply to = {});
};

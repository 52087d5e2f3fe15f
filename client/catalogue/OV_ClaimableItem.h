#pragma once
#include "client/core/OV_Resource.h"

// Something to claim for reaching a goal. The requests are put together and sent nowhere.
class OV_ClaimableItem : public OV_Resource {
public:
    OV_ClaimableItem() = default;
    explicit OV_ClaimableItem(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string slug;
    std::string type;  // a DailyQuestType by name, in any letter case
    std::int32_t index = 0, num_times = 0, gems = 0, tickets = 0, points = 0, keys = 0, credits = 0;
    Json images = Json::object();

    static Json GetItems(std::string order_by, int order, int page_index, int count_per_page, Reply to = {});
    static Json Claim(std::string claimable_item_id, Reply to = {});
};

#pragma once
#include "client/core/OV_Resource.h"

// What to do today, how often, and what it pays.
class OV_DailyQuest : public OV_Resource {
public:
    OV_DailyQuest() = default;
    explicit OV_DailyQuest(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string slug;
    std::string type;  // a DailyQuestType by name
    std::int32_t gems = 0, tickets = 0, points = 0;
    std::int32_t num_times = 0;  // completions needed
    std::int32_t credits = 0;
    Json images = Json::object();

    static Task<WebRequest> GetDailyQuests(Paging page, Reply to = {});
    // The day, counted from 1970, is the one on which it was finished.
    static Task<WebRequest> ClaimDailyQuest(std::string daily_quest_id, Reasons why, std::int64_t day, Reply to = {});
    static Task<WebRequest> IncreaseDailyQuestData(std::string daily_quest_id, int amount, Reply to = {});
    static Task<WebRequest> ResetDailyQuests(Reply to = {});
};

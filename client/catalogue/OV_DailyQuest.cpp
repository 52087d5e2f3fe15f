/*
 * Reads a daily quest from JSON and builds the requests that list, advance, claim and reset
 * quests. A claim carries a number made from its quest and day, while the other requests carry
 * none.
 */
#include "client/catalogue/OV_DailyQuest.h"

#include "client/core/Fields.h"

void OV_DailyQuest::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "gems", gems, "tickets", tickets, "points", points, "num_times",
               num_times, "credits", credits, "images", images);
}

Task<WebRequest> OV_DailyQuest::GetDailyQuests(Paging page, Reply to) {
    return request("GetDailyQuests").get("/daily_quests", page, to);
}

// Each day has its number: the answer may be lost, and the phone asks again some days later.
Task<WebRequest> OV_DailyQuest::ClaimDailyQuest(std::string daily_quest_id, Reasons why, std::int64_t day, Reply to) {
    // Quest "q7" on day 19800 gives "q7 19800" at every attempt, so a repeat has the same number
    // as the first. It must be set before why.with() builds the body.
    why.number = daily_quest_id + " " + std::to_string(day);
    return request("ClaimDailyQuest")
        .post(path("/daily_quests/{}/claim", daily_quest_id), why.with({{"day", day}}), to);
}

Task<WebRequest> OV_DailyQuest::IncreaseDailyQuestData(std::string daily_quest_id, int amount, Reply to) {
    return request("IncreaseDailyQuestData")
        .post(path("/daily_quests/{}/increase", daily_quest_id), {{"amount", amount}}, to);
}

Task<WebRequest> OV_DailyQuest::ResetDailyQuests(Reply to) {
    return request("ResetDailyQuests").postWithoutBody("/daily_quests/reset", to);
}

#include "client/catalogue/OV_DailyQuest.h"

#include "client/core/Fields.h"
#include "client/core/Paging.h"
#include "client/core/Reasons.h"

void OV_DailyQuest::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "gems", gems, "tickets", tickets, "points", points, "num_times",
               num_times, "credits", credits, "images", images);
}

Task<WebRequest> OV_DailyQuest::GetDailyQuests(std::string order_by, std::string order, int page_index,
                                               int count_per_page, std::string fields, RequestCallback callback,
                                               bool bShowErrorToast) {
    return request("GetDailyQuests")
        .get("/daily_quests", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_DailyQuest::ClaimDailyQuest(std::string daily_quest_id, std::string reason_primary,
                                                std::string reason_secondary, std::string note,
                                                RequestCallback callback, bool bShowErrorToast) {
    return request("ClaimDailyQuest")
        .post(path("/daily_quests/{}/claim", daily_quest_id), withReasons(reason_primary, reason_secondary, note),
              callback, bShowErrorToast);
}

Task<WebRequest> OV_DailyQuest::IncreaseDailyQuestData(std::string daily_quest_id, int amount, RequestCallback callback,
                                                       bool bShowErrorToast) {
    return request("IncreaseDailyQuestData")
        .post(path("/daily_quests/{}/increase", daily_quest_id), {{"amount", amount}}, callback, bShowErrorToast);
}

Task<WebRequest> OV_DailyQuest::ResetDailyQuests(RequestCallback callback, bool bShowErrorToast) {
    return request("ResetDailyQuests").postWithoutBody("/daily_quests/reset", callback, bShowErrorToast);
}

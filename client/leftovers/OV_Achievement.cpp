#include "client/leftovers/OV_Achievement.h"

#include "client/core/Fields.h"
#include "client/core/Reasons.h"

Task<WebRequest> OV_Category::GetCategories(Paging list) {
    return request("GetCategories").get("/categories", list, {}, true);
}
Task<WebRequest> OV_Category::GetSecondaryCategories(Paging list) {
    return request("GetSecondaryCategories").get("/secodnary_categories", list, {}, true);  // the back-end's spelling
}

void OV_Achievement::SetDataFromTable(const Json& table) {
    OV_Resource::SetDataFromTable(table);
    readFields(table, "type", type);
}

Task<WebRequest> OV_Achievement::GetAchievements(Paging list) {
    return request("GetAchievements").get("/achievements", list, {}, true);
}
Task<WebRequest> OV_Achievement::ClaimAchievement(std::string achievement_id, std::string reason_primary,
                                                  std::string reason_secondary, std::string note) {
    return request("ClaimAchievement")
        .post(path("/achievements/{}/claim", achievement_id), withReasons(reason_primary, reason_secondary, note), {},
              true);
}
Task<WebRequest> OV_Achievement::IncreaseAchievement(std::string achievement_id, std::int32_t amount) {
    return request("IncreaseAchievement")
        .post(path("/achievements/{}/increase", achievement_id), {{"amount", amount}}, {}, true);
}
Task<WebRequest> OV_Achievement::ResetAchievements() {
    return request("ResetAchievements").postWithoutBody("/achievements/reset", {}, true);
}

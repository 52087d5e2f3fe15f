/*
 * Wraps the category and achievement calls of the back-end. Each passes an empty Reply, which
 * means no callback and no busy sign, but an error toast on failure; whoever needs the answer
 * awaits the returned task.
 */
#include "client/leftovers/OV_Achievement.h"

#include "client/core/Fields.h"

Task<WebRequest> OV_Category::GetCategories(Paging list) {
    return request("GetCategories").get("/categories", list, {});
}
Task<WebRequest> OV_Category::GetSecondaryCategories(Paging list) {
    return request("GetSecondaryCategories").get("/secodnary_categories", list, {});  // the back-end's spelling
}

void OV_Achievement::SetDataFromTable(const Json& table) {
    OV_Resource::SetDataFromTable(table);
    readFields(table, "type", type);
}

Task<WebRequest> OV_Achievement::GetAchievements(Paging list) {
    return request("GetAchievements").get("/achievements", list, {});
}
Task<WebRequest> OV_Achievement::ClaimAchievement(std::string achievement_id, Reasons why) {
    // The reasons become the body. With the number "7" and no note, the note is sent as "once 7";
    // with a note, the 7 goes into a field of its own.
    return request("ClaimAchievement").post(path("/achievements/{}/claim", achievement_id), why, {});
}
Task<WebRequest> OV_Achievement::IncreaseAchievement(std::string achievement_id, std::int32_t amount) {
    return request("IncreaseAchievement")
        .post(path("/achievements/{}/increase", achievement_id), {{"amount", amount}}, {});
}
Task<WebRequest> OV_Achievement::ResetAchievements() {
    // Sends null as the body, where post would turn it into an empty object.
    return request("ResetAchievements").postWithoutBody("/achievements/reset", {});
}

#include "client/rewards/DailyQuestManager.h"

#include "client/catalogue/OV_DailyQuest.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"

SCRIPT(DailyQuestManager, Script)

// Two tables by quest, each saved as one text.
static Json saved(const SavedByPlayer<std::string>& table) { return OV_Resource::LoadJObject(table()); }

void DailyQuestManager::AddCompletionToDailyQuest(DailyQuestType type) {
    std::string id;
    for (auto& row : GlobalVariables::dataArrayDailyQuests)
        if (const OV_DailyQuest quest(row); quest.type == nameOf(type)) id = quest.my_id;
    AddCompletionToDailyQuest(id);
}

void DailyQuestManager::AddCompletionToDailyQuest(const std::string& daily_quest_id) {
    if (daily_quest_id.empty()) {
        client().log("Couldn't find ID from the give type : " + daily_quest_id);
        return;
    }
    BeginDay();  // at a table midnight may have passed
    Json counts = saved(OV_Profile::DailyQuestCompletions);
    counts[daily_quest_id] = OV_Utility::ParseInt(counts, daily_quest_id) + 1;
    OV_Profile::DailyQuestCompletions = counts.dump();
}

std::int32_t DailyQuestManager::GetNumTimesCompleted(const std::string& daily_quest_id) {
    return OV_Utility::ParseInt(saved(OV_Profile::DailyQuestCompletions), daily_quest_id);
}

bool DailyQuestManager::HasClaimed(const std::string& daily_quest_id) {
    return OV_Utility::ParseBool(saved(OV_Profile::DailyQuestClaims), daily_quest_id);
}

void DailyQuestManager::MarkDailyQuestAsClaimed(const std::string& daily_quest_id) {
    Json claims = saved(OV_Profile::DailyQuestClaims);
    claims[daily_quest_id] = true;
    OV_Profile::DailyQuestClaims = claims.dump();
}

void DailyQuestManager::ResetDailyQuests() {
    OV_Profile::DailyQuestCompletions = "";
    OV_Profile::DailyQuestClaims = "";
}

void DailyQuestManager::BeginDay() {
    using namespace std::chrono_literals;
    const auto end = OV_Utility::ReadDate(OV_Profile::LastDailyQuestEndTime());
    if (end && *end >= Today()) return;
    ResetDailyQuests();
    OV_Profile::LastDailyQuestEndTime = OV_Utility::ConvertToISODate(Today() + 23h + 59min);
}

std::int64_t DailyQuestManager::Day() {
    const auto end = OV_Utility::ReadDate(OV_Profile::LastDailyQuestEndTime());
    const std::time_t time = std::chrono::system_clock::to_time_t(end.value_or(client().utc()));
    std::tm day{};
    localtime_r(&time, &day);
    return timegm(&day) / (24 * 60 * 60);
}

std::chrono::system_clock::time_point DailyQuestManager::Today() {
    const std::time_t now = std::chrono::system_clock::to_time_t(client().utc());
    std::tm day{};
    localtime_r(&now, &day);
    day.tm_hour = day.tm_min = day.tm_sec = 0;
    day.tm_isdst = -1;
    return std::chrono::system_clock::from_time_t(std::mktime(&day));
}

#include "client/rewards/DailyQuestManager.h"

#include "client/catalogue/OV_DailyQuest.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/payments/OV_IAPManager.h"
#include "client/rewards/BonusTime.h"
#include "client/rewards/PrizeMoney.h"
#include "engine/storage/dates.h"

SCRIPT(DailyQuestManager, Script)

// Two tables by quest, each saved as one text.
static Json saved(const SavedByPlayer<std::string>& table) { return OV_Resource::LoadJObject(table()); }

// Those that were finished, and whether they were claimed. By tomorrow the house may ask for more, or for something
// else.
static Json finished() {
    Json claims = saved(OV_Profile::DailyQuestClaims);
    for (auto& row : GlobalVariables::dataArrayDailyQuests)
        if (const OV_DailyQuest quest(row); DailyQuestManager::GetNumTimesCompleted(quest.my_id) >= quest.num_times)
            claims.emplace(quest.my_id, false);
    return claims;
}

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
    OV_Profile::DailyQuestClaims = finished().dump();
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

// The end of their day as his calendar has it: the same date wherever he is.
static std::optional<std::chrono::sys_days> dayOfCounters() {
    const auto end = OV_Utility::ReadDate(OV_Profile::LastDailyQuestEndTime());
    if (!end) return {};
    return std::chrono::floor<std::chrono::days>(*end);
}

// What was finished is paid, though midnight came before its player, and perhaps before his line was back.
static void claimTheRest() {
    const Json all = finished();
    for (auto& [quest, claimed] : all.items())
        if (claimed != true)
            PrizeMoney::Won({"daily_quest", "claim", "no_commision"}, quest, DailyQuestManager::Day(),
                            PrizeMoney::Quest);
    the<OV_IAPManager>().PayPrizes().letGo();
}

void DailyQuestManager::BeginDay() {
    using namespace std::chrono_literals;
    if (const auto day = dayOfCounters(); day && !isOver(*day)) return;
    if (GlobalVariables::dataArrayDailyQuests.empty()) return;  // nothing counts before the list is there
    claimTheRest();
    ResetDailyQuests();
    OV_Profile::LastDailyQuestEndTime = OV_Utility::ConvertToISODate(localDay(client().utc()) + 23h + 59min);
}

std::int64_t DailyQuestManager::Day() {
    return dayOfCounters().value_or(localDay(client().utc())).time_since_epoch().count();
}

/*
 * Joins the player's id and name to an event and hands the result to the device; apart from that,
 * it reads statistics records from JSON and writes them into rows. The two halves share no state:
 * the first looks up the current player at each report, the second works on the record it is
 * given.
 */
#include "client/platform/AnalyticsManager.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/text/FontSelector.h"

SCRIPT(AnalyticsManager, Script)
SCRIPT(AnalyticsItem, PoolObject, txtName, txtWrongCount, txtCorrectCount, txtTotal)

void AnalyticsManager::GetPlayerIDandName(std::string& strID, std::string& strName) {
    strID = GlobalVariables::Player().my_id;
    strName = GlobalVariables::Player().Name();
}
void AnalyticsManager::GetUserGenderAndAge(std::string& strGender, int& Age) {
    const bool bKnown = OV_User::LoggedIn();
    // Without a login the gender is left empty. The age is a mark and no number of years: -1 with
    // a login, 0 without.
    strGender = bKnown ? GlobalVariables::User().gender : "";
    Age = bKnown ? -1 : 0;
}

void AnalyticsManager::report(const char* event, const Device::Facts& more) {
    std::string id, name;
    GetPlayerIDandName(id, name);
    Device::Facts facts = {{"player_id", id}, {"name", name}};
    // The event's own facts follow the common two: a purchase carries player_id, name, amount,
    // store_type, in this order.
    facts.insert(facts.end(), more.begin(), more.end());
    client().device->report(event, facts);
}

void OV_AnalyticsEvent::SetData(const Json& record) {
    OV_Resource::SetData(record);
    readFields(record, "user_id", user_id, "player_id", player_id, "name", name, "email", email, "gender", gender,
               "fb_id", fb_id, "type", type, "count_right", count_right, "count_wrong", count_wrong, "total_count",
               total_count, "data", data);
}

void AnalyticsItem::FillData(const OV_AnalyticsEvent& record) {
    analytics = record;
    // The title lies two levels down in the record: data, then situation, then title.
    txtName->Text(OV_Utility::ParseString(OV_Utility::ParseHashtable(record.data, "situation"), "title"));
    txtWrongCount->Text(std::to_string(record.count_wrong));
    txtCorrectCount->Text(std::to_string(record.count_right));
    txtTotal->Text(std::to_string(record.total_count));
}

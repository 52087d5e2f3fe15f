/*
 * Reads old feedback, survey, transaction and level-count records from JSON, and builds request
 * bodies that go to unsent instead of to the server.
 */
#include "client/leftovers/OV_Feedback.h"

#include "client/account/OV_User.h"
#include "client/core/Fields.h"

void OV_Feedback::SetDataFromTable(const Json& table) { readFields(table, "message", message); }
Json OV_Feedback::GiveFeedback(std::string text, Reply) { return unsent({{"message", text}}); }
Json OV_Feedback::Get(Reply) { return unsent(Json::object()); }

void OV_Survey::SetDataFromTable(const Json& table) { readFields(table, "message", message); }
Json OV_Survey::PostSurvey(std::string text, Reply) {
    const OV_User user = OV_User::User();
    // The id decides for both fields below: without one, the name is given as "n/a" too, even if
    // user.name holds text.
    const bool bKnown = !user.my_id.empty();
    return unsent(
        {{"message", text}, {"player_name", bKnown ? user.name : "n/a"}, {"player_id", bKnown ? user.my_id : "n/a"}});
}

void OV_Transaction::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "iap_id", iap_id, "amount", amount, "balance", balance);
}
Json OV_Transaction::GetTransactions(Reply) { return unsent(Json::object()); }

void AggregatedLevelInfo::SetData(const Json& table) { readFields(table, "count", count, "_id", _id); }

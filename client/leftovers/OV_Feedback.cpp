#include "client/leftovers/OV_Feedback.h"

#include "client/core/Fields.h"

void OV_Feedback::SetDataFromTable(const Json& table) { readFields(table, "message", message); }
void OV_Feedback::GiveFeedback(std::string, Reply) {}
void OV_Feedback::Get(Reply) {}

void OV_Survey::SetDataFromTable(const Json& table) { readFields(table, "message", message); }
void OV_Survey::PostSurvey(std::string, Reply) {}

void OV_Transaction::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "iap_id", iap_id, "amount", amount, "balance", balance);
}
void OV_Transaction::GetTransactions(Reply) {}

void AggregatedLevelInfo::SetData(const Json& table) { readFields(table, "count", count, "_id", _id); }

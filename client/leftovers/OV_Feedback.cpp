#include "client/leftovers/OV_Feedback.h"

#include "client/core/Fields.h"

void OV_Feedback::SetDataFromTable(const Json& table) { readFields(table, "message", message); }
void OV_Feedback::GiveFeedback(std::string, RequestCallback, bool) {}
void OV_Feedback::Get(RequestCallback, bool) {}

void OV_Survey::SetDataFromTable(const Json& table) { readFields(table, "message", message); }
void OV_Survey::PostSurvey(std::string, RequestCallback, bool) {}

void OV_Transaction::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "iap_id", iap_id, "amount", amount, "balance", balance);
}
void OV_Transaction::GetTransactions(RequestCallback, bool) {}

void AggregatedLevelInfo::SetData(const Json& table) { readFields(table, "count", count, "_id", _id); }

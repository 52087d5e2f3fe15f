#include "client/core/OV_Utility.h"

std::string OV_Utility::ParseString(const Json&, std::string_view, bool) { NOT_BUILT({}); }
std::int32_t OV_Utility::ParseInt(const Json&, std::string_view) { NOT_BUILT({}); }
std::int64_t OV_Utility::ParseLong(const Json&, std::string_view) { NOT_BUILT({}); }
float OV_Utility::ParseFloat(const Json&, std::string_view) { NOT_BUILT({}); }
double OV_Utility::ParseDouble(const Json&, std::string_view) { NOT_BUILT({}); }
bool OV_Utility::ParseBool(const Json&, std::string_view) { NOT_BUILT({}); }
DateTime OV_Utility::ParseDate(const Json&, std::string_view) { NOT_BUILT({}); }
Json OV_Utility::ParseHashtable(const Json&, std::string_view) { NOT_BUILT({}); }
Json OV_Utility::ParseArray(const Json&, std::string_view, int) { NOT_BUILT({}); }
Task<Json> OV_Utility::ParseJObjectASync(Json, std::string) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return Json();
}
std::string OV_Utility::ParseString(const Properties&, std::string_view) { NOT_BUILT({}); }
std::int32_t OV_Utility::ParseInt(const Properties&, std::string_view) { NOT_BUILT({}); }
std::int64_t OV_Utility::ParseLong(const Properties&, std::string_view) { NOT_BUILT({}); }
std::int32_t OV_Utility::ParseInt(std::string_view) { NOT_BUILT({}); }
float OV_Utility::ParseFloat(std::string_view) { NOT_BUILT({}); }
double OV_Utility::ParseDouble(std::string_view) { NOT_BUILT({}); }
DateTime OV_Utility::ParseDate(std::string_view) { NOT_BUILT({}); }
std::optional<DateTime> OV_Utility::ReadDate(std::string_view) { NOT_BUILT({}); }
DateTime OV_Utility::ParseDateFromTick(std::int64_t) { NOT_BUILT({}); }
std::int64_t OV_Utility::ToTicks(DateTime) { NOT_BUILT({}); }
std::string OV_Utility::ConvertToISODate(DateTime) { NOT_BUILT({}); }
void OV_Utility::SetString(Json&, const std::string&, const std::string&, const std::string&) { NOT_BUILT(); }
void OV_Utility::IncreaseDataCount(Json&, const std::string&, std::int32_t) { NOT_BUILT(); }
std::string OV_Utility::CutoutString(const std::string&, std::size_t) { NOT_BUILT({}); }
std::string OV_Utility::EncodeString(std::string) { NOT_BUILT({}); }
std::string OV_Utility::GetSeperatedValues(const std::vector<int>&, const std::string&) { NOT_BUILT({}); }
std::string OV_Utility::GetPrettyDate(DateTime, bool) { NOT_BUILT({}); }
bool OV_Utility::IsValidEmailAddress(const std::string&) { NOT_BUILT({}); }
void OV_Utility::ShowBusyIndicator() { NOT_BUILT(); }
void OV_Utility::HideBusyIndicator() { NOT_BUILT(); }

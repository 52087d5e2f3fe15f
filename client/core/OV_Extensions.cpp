#include "client/core/OV_Extensions.h"

std::shared_ptr<OV_Player> OV_Extensions::toPRPlayer(const std::shared_ptr<RoomPlayer>&) { NOT_BUILT({}); }
std::shared_ptr<OV_User> OV_Extensions::toPRUser(const std::shared_ptr<RoomPlayer>&) { NOT_BUILT({}); }
std::shared_ptr<OV_Player> OV_Extensions::toPlayer(const OV_User&) { NOT_BUILT({}); }
int OV_Extensions::GetPlayerRankInfo(std::string&, int&) { NOT_BUILT({}); }
std::string OV_Extensions::GetRankString(RankType, int) { NOT_BUILT({}); }
std::string OV_Extensions::GetRomanNumber(int) { NOT_BUILT({}); }
std::string OV_Extensions::toPrettyDate(DateTime, bool) { NOT_BUILT({}); }
std::string OV_Extensions::toHumanReadableTimeLeft(DateTime) { NOT_BUILT({}); }
std::string OV_Extensions::toHumanReadableTimeLeft(int) { NOT_BUILT({}); }
std::string OV_Extensions::toJson(const Json&) { NOT_BUILT({}); }
Json OV_Extensions::toHashtable(const std::string&) { NOT_BUILT({}); }
Json OV_Extensions::toArrayList(const std::string&) { NOT_BUILT({}); }
Json OV_Extensions::toJArrayList(const std::string&) { NOT_BUILT({}); }
std::vector<std::string> OV_Extensions::toList(const Json&) { NOT_BUILT({}); }
std::vector<std::string> OV_Extensions::removeEmptyStrings(const std::vector<std::string>&) { NOT_BUILT({}); }
std::vector<std::string> OV_Extensions::TrimWhiteSpaces(const std::vector<std::string>&) { NOT_BUILT({}); }
std::string OV_Extensions::SeperateAsString(const std::vector<std::string>&, const std::string&) { NOT_BUILT({}); }
std::string OV_Extensions::TrimFirstWhiteSpaces(const std::string&) { NOT_BUILT({}); }
std::string OV_Extensions::CutoutShortString(const std::string&) { NOT_BUILT({}); }
std::string OV_Extensions::CutoutString(const std::string&, std::size_t) { NOT_BUILT({}); }

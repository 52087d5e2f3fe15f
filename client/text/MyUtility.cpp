#include "client/text/MyUtility.h"

std::string MyUtility::toShortCurrency(std::int64_t value, bool bCheckThousand, bool bShowNegative) {
    return GetShortCurrency(value, bCheckThousand, bShowNegative);
}
std::string MyUtility::GetShortCurrency(std::int64_t value, bool, bool) { NOT_BUILT(std::to_string(value)); }
std::string MyUtility::GetBankerCurrency(std::int64_t value) { NOT_BUILT(std::to_string(value)); }
const RoomInfo* MyUtility::GetRoomInfoFromName(const std::string&) { NOT_BUILT(nullptr); }
std::string MyUtility::ProfileIconURL() { NOT_BUILT({}); }
std::string MyUtility::ProfileIconURL(const OV_Player*) { NOT_BUILT({}); }
std::string MyUtility::ProfileIconURL(const Player&) { NOT_BUILT({}); }

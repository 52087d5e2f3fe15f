#pragma once
#include "client/text/MyUtility.h"

// What somebody owns, written short. Who has nothing reads "0": dashes are for what nobody knows.
inline std::string balanceText(std::int64_t amount) { return amount == 0 ? "0" : MyUtility::toShortCurrency(amount); }

/*
 * Fills the name and the amount from one JSON record.
 */
#include "client/table/BetAmountItem.h"

#include "client/core/OV_Utility.h"

BetAmountItem::BetAmountItem(const Json& data)
    : name(OV_Utility::ParseString(data, "name")), amount(OV_Utility::ParseFloat(data, "amount")) {}

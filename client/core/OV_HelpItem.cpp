/*
 * Reads both texts of a topic from its JSON and delegates to the two-text constructor.
 */
#include "client/core/OV_HelpItem.h"

#include "client/core/OV_Utility.h"

OV_HelpItem::OV_HelpItem(const Json& data)
    : OV_HelpItem(OV_Utility::ParseString(data, "title"), OV_Utility::ParseString(data, "description")) {}

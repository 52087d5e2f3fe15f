/*
 * Registers the sales script, whose callback ignores the answer it gets.
 */
#include "client/rewards/Box_Referral_Sales.h"

#include "client/core/OV_Utility.h"

SCRIPT(Box_Referral_Sales, Script)

void Box_Referral_Sales::callbackRequests(const WebRequest&) {}

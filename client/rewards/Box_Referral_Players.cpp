/*
 * Tells a player without referrals so: only a good answer with an empty list raises the notice.
 */
#include "client/rewards/Box_Referral_Players.h"

#include "client/core/OV_Resource.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Notices.h"

SCRIPT(Box_Referral_Players, Script)

void Box_Referral_Players::callbackRequests(const WebRequest& request) {
    if (request.responseCode != 200 || !OV_Resource::LoadJArray(request.text).empty()) return;
    Notices::Ask(object(), "ID_NoReferrals", -1);
}

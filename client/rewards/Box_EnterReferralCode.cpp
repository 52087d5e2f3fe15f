#include "client/rewards/Box_EnterReferralCode.h"

#include "client/core/Request.h"

SCRIPT(Box_EnterReferralCode, HUDBox)

void Box_EnterReferralCode::Started() { NOT_BUILT(); }
void Box_EnterReferralCode::onEnterCode() { NOT_BUILT(); }
void Box_EnterReferralCode::onDontAsk() { NOT_BUILT(); }
void Box_EnterReferralCode::callbackRefereeCode(const WebRequest&) { NOT_BUILT(); }

#include "client/rewards/Box_Referrals.h"

#include "client/core/Request.h"

SCRIPT(Box_Referrals, HUDBox)

void Box_Referrals::Show() { NOT_BUILT(); }
void Box_Referrals::Started() { NOT_BUILT(); }
void Box_Referrals::onBack() { NOT_BUILT(); }
void Box_Referrals::onPlayers() { NOT_BUILT(); }
void Box_Referrals::onTransactions() { NOT_BUILT(); }
void Box_Referrals::onClaims() { NOT_BUILT(); }

#include "client/rewards/Box_ClaimGifts.h"

#include "client/core/Request.h"

SCRIPT(Box_ClaimGifts, HUDBox)

void Box_ClaimGifts::Show() { NOT_BUILT(); }
void Box_ClaimGifts::Started() { NOT_BUILT(); }
void Box_ClaimGifts::onLocal() { NOT_BUILT(); }
void Box_ClaimGifts::onInternational() { NOT_BUILT(); }
void Box_ClaimGifts::InitialiseData() { NOT_BUILT(); }

#include "client/rewards/Box_Gifts.h"

#include "client/core/Request.h"

SCRIPT(Box_Gifts, HUDBox)

void Box_Gifts::Show() { NOT_BUILT(); }
void Box_Gifts::callbackGifts(const WebRequest&) { NOT_BUILT(); }

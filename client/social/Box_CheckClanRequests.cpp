#include "client/social/Box_CheckClanRequests.h"

SCRIPT(Box_CheckClanRequests, HUDBox)

void Box_CheckClanRequests::Show(const Json&) { NOT_BUILT(); }

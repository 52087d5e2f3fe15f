#include "client/social/Box_CheckFriendRequests.h"

SCRIPT(Box_CheckFriendRequests, HUDBox)

void Box_CheckFriendRequests::Show(const Json&) { NOT_BUILT(); }

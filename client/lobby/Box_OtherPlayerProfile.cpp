#include "client/lobby/Box_OtherPlayerProfile.h"

SCRIPT(Box_OtherPlayerProfile, Box_MyProfile)

void Box_OtherPlayerProfile::Show(const OV_Player&, bool) { NOT_BUILT(); }

#include "client/lobby/Box_MoreProfile.h"

SCRIPT(Box_MoreProfile, BottomTabBox)

void Box_MoreProfile::ShowTab(MoreProfileType) { NOT_BUILT(); }

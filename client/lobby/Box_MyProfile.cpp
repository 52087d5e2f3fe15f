#include "client/lobby/Box_MyProfile.h"

SCRIPT(Box_MyProfile, BottomTabBox)

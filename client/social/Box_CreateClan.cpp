#include "client/social/Box_CreateClan.h"

SCRIPT(Box_CreateClan, BottomTabBox)

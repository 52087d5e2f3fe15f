#include "client/social/Box_MyClan.h"

SCRIPT(Box_MyClan, BottomTabBox)

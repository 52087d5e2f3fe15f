#include "client/social/Box_Members.h"

SCRIPT(Box_Members, BottomTabBox)

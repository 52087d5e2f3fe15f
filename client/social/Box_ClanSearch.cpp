#include "client/social/Box_ClanSearch.h"

SCRIPT(Box_ClanSearch, BottomTabBox)

#include "client/social/Box_SearchPlayers.h"

SCRIPT(Box_SearchPlayers, BottomTabBox)

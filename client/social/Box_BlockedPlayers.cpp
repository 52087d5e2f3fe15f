#include "client/social/Box_BlockedPlayers.h"

SCRIPT(Box_BlockedPlayers, BottomTabBox)

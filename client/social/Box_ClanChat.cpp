#include "client/social/Box_ClanChat.h"

SCRIPT(Box_ClanChat, HUDBox)

void Box_ClanChat::Show() { NOT_BUILT(); }

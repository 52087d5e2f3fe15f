#include "client/social/Box_Chat.h"

SCRIPT(Box_Chat, BottomTabBox)

void Box_Chat::Show() { NOT_BUILT(); }

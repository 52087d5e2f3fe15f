#include "client/social/Box_ChatList.h"

SCRIPT(Box_ChatList, BottomTabBox)

void Box_ChatList::Show() { NOT_BUILT(); }

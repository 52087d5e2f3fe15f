#include "client/social/Box_PrivateChat.h"

SCRIPT(Box_PrivateChat, HUDBox)

void Box_PrivateChat::Show(const OV_Player&) { NOT_BUILT(); }
void Box_PrivateChat::Show(const OV_PrivateMessageList&) { NOT_BUILT(); }

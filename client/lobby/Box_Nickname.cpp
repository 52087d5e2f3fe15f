#include "client/lobby/Box_Nickname.h"

SCRIPT(Box_Nickname, HUDBox)

void Box_Nickname::Show(int) { NOT_BUILT(); }

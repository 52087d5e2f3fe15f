#include "client/social/Box_Stickers.h"

SCRIPT(Box_Stickers, HUDBox)

void Box_Stickers::Show() { NOT_BUILT(); }

#include "client/social/Box_Social.h"

SCRIPT(Box_Social, BottomTabBox)

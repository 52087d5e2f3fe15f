#pragma once
#include "client/ui/BottomTabBox.h"

// Whom the player does not want to hear of.
class Box_BlockedPlayers : public BottomTabBox {
public:
    static Box_BlockedPlayers* instance() { return sceneSingleton<Box_BlockedPlayers>(); }
};

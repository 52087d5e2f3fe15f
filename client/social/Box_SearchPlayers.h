#pragma once
#include "client/ui/BottomTabBox.h"

// Players by name.
class Box_SearchPlayers : public BottomTabBox {
public:
    static Box_SearchPlayers* instance() { return sceneSingleton<Box_SearchPlayers>(); }
};

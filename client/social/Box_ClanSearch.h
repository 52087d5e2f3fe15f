#pragma once
#include "client/ui/BottomTabBox.h"

// Clans to join.
class Box_ClanSearch : public BottomTabBox {
public:
    static Box_ClanSearch* instance() { return sceneSingleton<Box_ClanSearch>(); }
};

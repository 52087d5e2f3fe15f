#pragma once
#include "client/ui/BottomTabBox.h"

// Founds a clan.
class Box_CreateClan : public BottomTabBox {
public:
    static Box_CreateClan* instance() { return sceneSingleton<Box_CreateClan>(); }
};

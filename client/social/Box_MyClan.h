#pragma once
#include "client/ui/BottomTabBox.h"

// The player's clan.
class Box_MyClan : public BottomTabBox {
public:
    static Box_MyClan* instance() { return sceneSingleton<Box_MyClan>(); }
};

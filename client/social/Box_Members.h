#pragma once
#include "client/ui/BottomTabBox.h"

// Who is in the player's clan.
class Box_Members : public BottomTabBox {
public:
    static Box_Members* instance() { return sceneSingleton<Box_Members>(); }
};

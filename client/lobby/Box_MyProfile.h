#pragma once
#include "client/ui/BottomTabBox.h"

// What the own profile and that of another player have in common.
class Box_MyProfile : public BottomTabBox {
public:
    static Box_MyProfile* instance() { return sceneSingleton<Box_MyProfile>(); }
};

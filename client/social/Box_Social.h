#pragma once
#include "client/ui/BottomTabBox.h"

// Friends, and those who ask to be.
class Box_Social : public BottomTabBox {
public:
    static Box_Social* instance() { return sceneSingleton<Box_Social>(); }
};

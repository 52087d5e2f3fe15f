#pragma once
#include "client/ui/HUDBox.h"

// The rules of the game, to read.
class Box_TamrelRules : public HUDBox {
public:
    static Box_TamrelRules* instance() { return sceneSingleton<Box_TamrelRules>(); }
};

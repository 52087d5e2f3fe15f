#pragma once
#include "client/ui/BottomTabBox.h"

// The chat of everybody in the player's region.
class Box_Chat : public BottomTabBox {
public:
    static Box_Chat* instance() { return sceneSingleton<Box_Chat>(); }

    using HUDBox::Show;
    void Show() override;
};

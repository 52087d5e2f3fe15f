#pragma once
#include "client/ui/HUDBox.h"

class Box_Nickname : public HUDBox {
public:
    static Box_Nickname* instance() { return sceneSingleton<Box_Nickname>(); }

    using HUDBox::Show;
    void Show(int requiredAmount);  // in gems
};

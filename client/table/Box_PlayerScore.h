#pragma once
#include "client/ui/HUDBox.h"

// What somebody has thrown.
class Box_PlayerScore : public HUDBox {
public:
    static Box_PlayerScore* instance() { return sceneSingleton<Box_PlayerScore>(); }

    using HUDBox::Show;
    void Show(const std::string& name, int point);  // for 2 s

    Ref<FontSelector> txtName, txtPoint;
};

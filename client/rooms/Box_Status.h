#pragma once
#include "client/ui/HUDBox.h"

// A short line on how the game stands.
class Box_Status : public HUDBox {
public:
    static Box_Status* instance() { return sceneSingleton<Box_Status>(); }

    using HUDBox::Show;
    void Show(const std::string& strStatus);  // for 2 s, as it is

    Ref<FontSelector> txtStatus;
};

#pragma once
#include "client/ui/HUDBox.h"

// The stickers that the player owns, a page for each pack.
class Box_Stickers : public HUDBox {
public:
    static Box_Stickers* instance() { return sceneSingleton<Box_Stickers>(); }

    using HUDBox::Show;
    void Show() override;
};

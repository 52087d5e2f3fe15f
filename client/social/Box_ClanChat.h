#pragma once
#include "client/ui/HUDBox.h"

// The chat of the player's clan.
class Box_ClanChat : public HUDBox {
public:
    static Box_ClanChat* instance() { return sceneSingleton<Box_ClanChat>(); }

    using HUDBox::Show;
    void Show() override;
};

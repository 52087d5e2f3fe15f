#pragma once
#include "client/ui/HUDBox.h"

// Coins or gems for another player.
class Box_CreditsTransfer : public HUDBox {
public:
    static Box_CreditsTransfer* instance() { return sceneSingleton<Box_CreditsTransfer>(); }

    using HUDBox::Show;
    void Show(const std::string& id_to_transfer, bool bUser);  // a player's id
};

#pragma once
#include "client/ui/HUDBox.h"

// The table waits until two players are ready.
class Box_WaitingPlayers : public HUDBox {
public:
    static Box_WaitingPlayers* instance() { return sceneSingleton<Box_WaitingPlayers>(); }

    using HUDBox::Show;
    void Show() override;
};

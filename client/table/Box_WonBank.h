/*
 * A short notice about the bank's new holder, reached through the scene's instance.
 */
#pragma once
#include "client/ui/HUDBox.h"
#include "online/rooms/RoomClient.h"

class Box_WonBank : public HUDBox {
public:
    static Box_WonBank* instance() { return sceneSingleton<Box_WonBank>(); }

    using HUDBox::Show;
    void Show(const Player& winner);

    Ref<FontSelector> txtNewDealer;
};

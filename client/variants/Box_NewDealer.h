/*
 * Declares a box that names the new dealer and closes by itself after two seconds.
 */
#pragma once
#include "client/ui/HUDBox.h"
#include "online/rooms/RoomClient.h"

class FontSelector;

class Box_NewDealer : public HUDBox {
public:
    static Box_NewDealer* instance() { return sceneSingleton<Box_NewDealer>(); }

    using HUDBox::Show;
    void Show(const Player& newDealer);

    Ref<FontSelector> txtNewDealer;
};

#pragma once
#include "client/ui/HUDBox.h"
#include "online/rooms/RoomClient.h"

// Whose client runs the table from now on.
class Box_MasterClientChanged : public HUDBox {
public:
    static Box_MasterClientChanged* instance() { return sceneSingleton<Box_MasterClientChanged>(); }

    using HUDBox::Show;
    void Show(const Player& newMasterClient);  // for 3 s

    Ref<FontSelector> txtName;
};

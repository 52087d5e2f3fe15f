#pragma once
#include "client/ui/BottomTabBox.h"

// Whom the player wrote with lately, and the way to the other chats.
class Box_ChatList : public BottomTabBox {
public:
    static Box_ChatList* instance() { return sceneSingleton<Box_ChatList>(); }

    using HUDBox::Show;
    void Show() override;
};

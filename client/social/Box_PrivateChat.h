#pragma once
#include "client/ui/HUDBox.h"

class OV_Player;
class OV_PrivateMessageList;

// Two players among themselves.
class Box_PrivateChat : public HUDBox {
public:
    static Box_PrivateChat* instance() { return sceneSingleton<Box_PrivateChat>(); }

    using HUDBox::Show;
    void Show(const OV_Player&);
    void Show(const OV_PrivateMessageList&);
};

#pragma once
#include "client/ui/HUDBox.h"
#include "engine/storage/json.h"

class Box_CheckFriendRequests : public HUDBox {
public:
    static Box_CheckFriendRequests* instance() { return sceneSingleton<Box_CheckFriendRequests>(); }

    using HUDBox::Show;
    void Show(const Json& requests);
};

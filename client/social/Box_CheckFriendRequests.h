#pragma once
#include "client/ui/Adapter_Items.h"
#include "client/ui/HUDBox.h"

// Who wants to be a friend, told when the hub opens.
class Box_CheckFriendRequests : public HUDBox {
public:
    static Box_CheckFriendRequests* instance() { return sceneSingleton<Box_CheckFriendRequests>(); }

    using HUDBox::Show;
    void Show(const Json& requests);
    void onAllAnswered() { Hide(); }

    Ref<Adapter_FriendRequestItems> adapterItems;
};

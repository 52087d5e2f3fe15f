#pragma once
#include "client/core/Request.h"
#include "client/ui/Adapter_Items.h"

// Who wants to be a friend: a tab that loads itself whenever it is shown.
class Box_FriendRequests : public Script {
public:
    static Box_FriendRequests* instance() { return sceneSingleton<Box_FriendRequests>(); }

    void callbackRequests(const WebRequest&);
    void onAllAnswered() { objEmpty->setActive(true); }

    void enabled() override;

    Ref<Adapter_FriendRequestItems> adapterItems;
    Ref<SceneObject> objEmpty;  // shown while there is nobody to list
};

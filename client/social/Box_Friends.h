#pragma once
#include "client/core/Request.h"
#include "client/ui/Adapter_Items.h"

// The player's friends: a tab that loads itself whenever it is shown.
class Box_Friends : public Script {
public:
    static Box_Friends* instance() { return sceneSingleton<Box_Friends>(); }

    void callbackFriends(const WebRequest&);

    void enabled() override;

    Ref<Adapter_PlayerItems> adapterItems;
    Ref<SceneObject> objEmpty;  // shown while there is nobody to list
};

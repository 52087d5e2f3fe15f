#pragma once
#include "client/core/Request.h"
#include "client/ui/Adapter_Items.h"
#include "client/ui/BottomTabBox.h"

// Who wants to join the clan: told when the hub opens, and looked up by its owner.
class Box_CheckClanRequests : public BottomTabBox {
public:
    static Box_CheckClanRequests* instance() { return sceneSingleton<Box_CheckClanRequests>(); }

    using BottomTabBox::Show;
    void Show(const Json& requests);
    void Show() override;  // asks for them
    void Forget() override;
    void callbackRequests(const WebRequest&);
    void onAllAnswered() { objEmpty->setActive(true); }

    Ref<Adapter_ClanRequestItems> adapterItems;
    Ref<SceneObject> objEmpty;  // shown while there is nobody to list
};

// The same as a tab of its own; nothing opens it.
class Box_ClanRequests : public Box_CheckClanRequests {};

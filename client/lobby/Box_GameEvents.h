#pragma once
#include "client/core/Newest.h"
#include "client/rewards/ProfileTabBox.h"
#include "client/ui/Adapter_Items.h"

// The player's last rounds: cards, winnings and how they ended.
class Box_GameEvents : public ProfileTabBox {
public:
    static Box_GameEvents* instance() { return sceneSingleton<Box_GameEvents>(); }

    using HUDBox::Show;
    void Show() override;
    void InitialiseGameEvents();
    void callbackGameEvents(const WebRequest& request);

    Ref<Adapter_GameEvents> adapterItems;
    Ref<SceneObject> objEmpty;  // shown while there is nothing to list

private:
    void Forget() override;
    Newest newest;
};

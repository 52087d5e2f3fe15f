#pragma once
#include "client/core/Request.h"
#include "client/rewards/ProfileTabBox.h"
#include "client/ui/Adapter_Items.h"

// Whom the player does not want to hear of.
class Box_BlockedPlayers : public ProfileTabBox {
public:
    static Box_BlockedPlayers* instance() { return sceneSingleton<Box_BlockedPlayers>(); }

    using ProfileTabBox::Show;
    void Show() override;
    void callbackPlayers(const WebRequest&);

    Ref<Adapter_PlayerItems> adapterItems;
    Ref<SceneObject> objEmpty;  // shown while there is nobody to list

private:
    void Forget() override;
};

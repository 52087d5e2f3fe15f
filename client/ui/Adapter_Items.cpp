#include "client/ui/Adapter_Items.h"

#include "client/core/OV_Extensions.h"

SCRIPT(Adapter_ClanItems, ListView)
SCRIPT(Adapter_ClanRequestItems, ListView)
SCRIPT(Adapter_FriendRequestItems, ListView)
SCRIPT(Adapter_MyTransferItems, ListView)
SCRIPT(Adapter_MyTextItems, ListView)
SCRIPT(Adapter_NoteItems, ListView)
SCRIPT(Adapter_PlayerItems, ListView)
SCRIPT(Adapter_GameEvents, ListView)
SCRIPT(Adapter_UserItems, ListView)

void Adapter_GameEvents::UpdateViews(SceneObject& row, std::size_t index) {
    row.callRequired("InitialiseTamrel", data[index]);
}

void Adapter_UserItems::UpdateViews(SceneObject& row, std::size_t index) {
    row.callRequired("Initialise", *OV_Extensions::toPlayer(data[index]));
}

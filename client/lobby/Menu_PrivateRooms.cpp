#include "client/lobby/Menu_PrivateRooms.h"

#include "client/core/OV_Config.h"
#include "client/rooms/Box_CreateNewPrivateRoom.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/RoomSelectionButton.h"
#include "client/ui/fillRows.h"

SCRIPT(Menu_PrivateRooms, Menu, parent, objEmpty, btnCreate, btnRefresh, onCreate, onRefresh)

void Menu_PrivateRooms::SetupMenu() {
    Menu::SetupMenu();
    UpdateRooms();
}

void Menu_PrivateRooms::UpdateRooms() {
    giveBack(roomList);
    auto& spawner = the<SpawnManager>();
    auto& config = the<OV_Config>();
    for (auto& room : rooms().roomList()) {
        if (PhotonUtility::ParseDouble(room.properties, RoomKey::VersionCode) != config.curBundleVersion) continue;
        auto* row = spawner.SpawnRoomSelectionButton(*parent);
        if (!row) continue;
        row->Initialise(static_cast<int>(roomList.size()), room);
        roomList.add(row);
    }
    objEmpty->setActive(roomList.empty());
}

void Menu_PrivateRooms::onCreate() {
    DestroyMenu();
    the<Box_CreateNewPrivateRoom>().Show();
}
void Menu_PrivateRooms::onBack() { CreateMainMenu(); }

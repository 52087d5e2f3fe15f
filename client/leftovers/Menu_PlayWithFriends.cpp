/*
 * Asks for the rooms of friends when the menu is set up, on the refresh button and after a failed
 * join. Room events arrive through shared static events, which the menu subscribes to when its
 * script is enabled.
 */
#include "client/leftovers/Menu_PlayWithFriends.h"

#include "client/catalogue/OV_PlayerRoomInfo.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Photon_Events.h"
#include "client/ui/Notices.h"

SCRIPT(Menu_PlayWithFriends, Menu, parent, objNoData, btnRefresh, onRefresh)

void Menu_PlayWithFriends::OnScriptEnable() {
    Photon_Events::onFailedJoinRoom += {this, &Menu_PlayWithFriends::onFailedJoinRoom};
    Photon_Events::operationResponseEvent += {this, &Menu_PlayWithFriends::onOperationResponse};
}

void Menu_PlayWithFriends::SetupMenu() {
    Menu::SetupMenu();
    objNoData->setActive(false);
    onRefresh();
}
void Menu_PlayWithFriends::onRefresh() {
    // Asks for the first page, of 20 rooms, for the game type chosen at that moment.
    OV_PlayerRoomInfo::GetFriendRooms(nameOf(GlobalVariables::gameType), 0, 20, Reply().awaited());
}

void Menu_PlayWithFriends::onFailedJoinRoom(bool) {
    // The event is not meant for this menu alone, so it stays silent while inactive.
    if (!bActive) return;
    onRefresh();
    Notices::Message(&object(), "ID_Warning", "ID_FailedJoinRoom", MessageBoxType::OK, 1);
}
void Menu_PlayWithFriends::onOperationResponse(const std::string& text) {
    if (!bActive) return;
    Notices::Free();
    Notices::Tell("Warning!", text);
}

void Menu_PlayWithFriends::onBack() { DestroyMenu(); }

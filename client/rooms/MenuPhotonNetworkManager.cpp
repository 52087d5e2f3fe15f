#include "client/rooms/MenuPhotonNetworkManager.h"

#include <utility>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/OV_Profile.h"
#include "client/rooms/Photon_Events.h"

SCRIPT(MenuPhotonNetworkManager, Script)
SCRIPT(PhotonFriendsManager, Script)

// Only clients of one version meet.
void MenuPhotonNetworkManager::Connect() { rooms().connect(OV_Profile::AccessToken, "v1.0"); }
void MenuPhotonNetworkManager::Disconnect() { rooms().disconnect(); }

// Also after each room. The lobby's list is wanted before any table is.
void MenuPhotonNetworkManager::onConnected() {
    rooms().joinLobby();
    // A table that was lost, or left by its dealer, has given money back.
    if (std::exchange(bComesFromTable, false) && OV_User::LoggedIn())
        OV_Player::GetPlayerInfo(Reply().quietly()).letGo();
    Photon_Events::FirePhotonNetworkConnectedEvent(true);
}

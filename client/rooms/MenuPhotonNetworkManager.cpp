#include "client/rooms/MenuPhotonNetworkManager.h"

#include <utility>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/rooms/Photon_Events.h"

SCRIPT(MenuPhotonNetworkManager, Script)
SCRIPT(PhotonFriendsManager, Script)

void MenuPhotonNetworkManager::enabled() {
    OV_Events::onUserRegistered += {this, &MenuPhotonNetworkManager::onSessionChanged};
}

// The service knows people by the session with which they came.
void MenuPhotonNetworkManager::onSessionChanged(bool) {
    if (rooms().state() == RoomClient::State::Disconnected || account == GlobalVariables::User().my_id) return;
    Disconnect();
    Connect();
}

// Only clients of one version meet.
void MenuPhotonNetworkManager::Connect() {
    if (rooms().state() == RoomClient::State::Disconnected) account = GlobalVariables::User().my_id;
    rooms().connect(OV_Profile::AccessToken, "v1.0");
}
void MenuPhotonNetworkManager::Disconnect() { rooms().disconnect(); }

// Also after each room. The lobby's list is wanted before any table is.
void MenuPhotonNetworkManager::onConnected() {
    rooms().joinLobby();
    // A table that was lost, or left by its dealer, has given money back. What is paid there later is news.
    if (std::exchange(bComesFromTable, false) && OV_User::LoggedIn())
        OV_Player::GetPlayerInfo(Reply().quietly()).letGo();
    Photon_Events::FirePhotonNetworkConnectedEvent(true);
}

// Whether the session has ended, the back-end has to say: its refusal leads to the sign-in.
void MenuPhotonNetworkManager::onConnectFailed(const std::string& why) {
    if (why == "unknown session" && OV_User::LoggedIn()) OV_Player::GetPlayerInfo(Reply().quietly()).letGo();
}

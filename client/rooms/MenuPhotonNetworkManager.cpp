#include "client/rooms/MenuPhotonNetworkManager.h"

#include <utility>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/OV_Profile.h"
#include "client/lobby/Box_SSOLogin.h"
#include "client/rooms/Photon_Events.h"

SCRIPT(MenuPhotonNetworkManager, Script)
SCRIPT(PhotonFriendsManager, Script)

// Only clients of one version meet.
void MenuPhotonNetworkManager::Connect() { rooms().connect(OV_Profile::AccessToken, "v1.0"); }
void MenuPhotonNetworkManager::Disconnect() { rooms().disconnect(); }

// Also after each room. The lobby's list is wanted before any table is.
void MenuPhotonNetworkManager::onConnected() {
    rooms().joinLobby();
    // A table that was lost, or left by its dealer, has given money back. A hand that was left there is paid at its
    // end.
    const auto looks = [] {
        if (OV_User::LoggedIn()) OV_Player::GetPlayerInfo(Reply().quietly()).letGo();
    };
    if (std::exchange(bComesFromTable, false)) {
        looks();
        callLater(45, looks);
    }
    Photon_Events::FirePhotonNetworkConnectedEvent(true);
}

// The session has ended elsewhere: whoever can't resume it is led to the login.
void MenuPhotonNetworkManager::onConnectFailed(const std::string& why) {
    if (why == "unknown session" && OV_User::LoggedIn()) the<Box_SSOLogin>().Authorize();
}

#include "client/rooms/MenuPhotonNetworkManager.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/rooms/Photon_Events.h"
#include "client/ui/Notices.h"
#include "online/wire.h"

SCRIPT(MenuPhotonNetworkManager, Script)
SCRIPT(PhotonFriendsManager, Script)

void MenuPhotonNetworkManager::enabled() {
    OV_Events::onUserRegistered += {this, &MenuPhotonNetworkManager::onSessionChanged};
}

void MenuPhotonNetworkManager::started() {
    callEvery(5, 5, [this] { ReadBalance(); });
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

// Until his balance has been read again, whichever scene he is in by then.
static thread_local bool bComesFromTable = false;
void MenuPhotonNetworkManager::onJoinedRoom() { bComesFromTable = true; }

// A table that was lost, or left by its dealer, has given money back. What is paid there later is news.
void MenuPhotonNetworkManager::ReadBalance() {
    if (!bComesFromTable || rooms().inRoom() || !OV_User::LoggedIn()) return;
    const auto told = [](const WebRequest& reply) { bComesFromTable &= reply.responseCode != 200; };
    OV_Player::GetPlayerInfo(Reply(told).quietly()).letGo();
}

// Also after each room. The lobby's list is wanted before any table is.
void MenuPhotonNetworkManager::onConnected() {
    rooms().joinLobby();
    ReadBalance();
    Photon_Events::FirePhotonNetworkConnectedEvent(true);
}

// Whether the session has ended, the back-end has to say: its refusal leads to the sign-in. A house of another version
// says so, or cannot read how this one signs in.
void MenuPhotonNetworkManager::onConnectFailed(const std::string& why) {
    static thread_local bool bTold = false;
    if (why == "another version of the game" || why == wire::BadMessage().what())
        if (!std::exchange(bTold, true)) Notices::NewVersion();
    if (why == "unknown session" && OV_User::LoggedIn()) OV_Player::GetPlayerInfo(Reply().quietly()).letGo();
}

#include "client/rooms/MenuPhotonNetworkManager.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/rooms/Photon_Events.h"
#include "client/ui/Notices.h"
#include "online/rooms/messages.h"
#include "online/wire.h"

SCRIPT(MenuPhotonNetworkManager, Script)
SCRIPT(PhotonFriendsManager, Script)

void MenuPhotonNetworkManager::enabled() {
    OV_Events::onUserRegistered += {this, &MenuPhotonNetworkManager::onSessionChanged};
    OV_Events::onSignedOut += {this, &MenuPhotonNetworkManager::Disconnect};
    OV_Events::onBalanceIsOld += {this, &MenuPhotonNetworkManager::BalanceIsOld};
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

// What may have changed his balance since it was read, whichever scene he is in by then: a table that was lost, or left
// by its dealer, a house that has begun anew, a request whose answer got lost. What is paid later is news, but not to a
// phone without a line: an app that starts without one shows what it remembers.
static thread_local int returns = 1;
void MenuPhotonNetworkManager::BalanceIsOld() { ++returns; }
void MenuPhotonNetworkManager::onJoinedRoom() { BalanceIsOld(); }
void MenuPhotonNetworkManager::onDisconnected(const std::string&) { BalanceIsOld(); }

void MenuPhotonNetworkManager::ReadBalance() {
    if (returns == 0 || rooms().inRoom() || !OV_User::LoggedIn()) return;
    const auto told = [asked = returns](const WebRequest& reply) {
        if (reply.responseCode == 200 && returns == asked) returns = 0;
    };
    OV_Player::GetPlayerInfo(Reply(told).quietly()).letGo();
}

// Also after each room. The lobby's list is wanted before any table is.
void MenuPhotonNetworkManager::onConnected() {
    rooms().joinLobby();
    ReadBalance();
    if (OV_User::LoggedIn()) OV_User::GetUserInfo(Reply().quietly()).letGo();  // others have become his friends
    Photon_Events::FirePhotonNetworkConnectedEvent(true);
}

// Whether the session has ended, the back-end has to say: its refusal leads to the sign-in. A house of another version
// says so, or cannot read how this one signs in.
void MenuPhotonNetworkManager::onConnectFailed(const std::string& why) {
    static thread_local bool bTold = false;
    const bool bOther = why == room::otherRules || why == wire::BadMessage().what();
    if (bOther && !std::exchange(bTold, true)) Notices::NewVersion();
    if (why == "unknown session" && OV_User::LoggedIn()) OV_Player::GetPlayerInfo(Reply().quietly()).letGo();
}

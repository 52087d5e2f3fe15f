#pragma once
#include "engine/engine.h"
#include "online/rooms/RoomClient.h"

// Connects the lobby to the room service.
class MenuPhotonNetworkManager : public Script, public RoomListener {
public:
    static MenuPhotonNetworkManager* instance() { return sceneSingleton<MenuPhotonNetworkManager>(); }

    void enabled() override;
    void started() override;
    void Connect();
    void Disconnect();
    void onConnected() override;
    void onConnectFailed(const std::string& why) override;
    void onDisconnected(const std::string& why) override;
    void onJoinedRoom() override;
    void BalanceIsOld();  // it is read anew as soon as there is a line, and no table

private:
    void ReadBalance();
    void onSessionChanged(bool);
    std::string account;  // whose the connection is
};

// A place in the scene for what concerns friends in rooms.
class PhotonFriendsManager : public Script {};

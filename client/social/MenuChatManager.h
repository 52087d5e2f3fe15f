#pragma once
#include <map>

#include "client/rooms/MyRoomInfo.h"
#include "client/social/ChatManager.h"

// The lobby's way to the chat: it joins the channel of the player's region and
// that of his friends.
class MenuChatManager : public ChatManager {
public:
    static MenuChatManager* instance() { return sceneSingleton<MenuChatManager>(""); }

    void InformJoinRoom();  // at which table the player sits now
    void InformLeaveRoom();
    void PlayerJoinRoom(const std::string& userId, const MyRoomInfo&);
    void PlayerLeaveRoom(const std::string& userId);

    void enabled() override;

    Ref<ChatChannel> socialChatChannel;
    std::map<std::string, MyRoomInfo> friendRooms;  // by user id: where friends said that they play
    bool bInformed = false;                         // friends know that the player has come: once for a run

private:
    void onPhotonChatConnected(bool) override;
    void onChatChannelDisconnected(bool);
    void onSessionChanged(bool);
    void onSignedOut();
    void onLineIsBack(bool);
    void JoinChannels();
    void InformOnlineStatus();
    std::string account;  // whose the connection is
};

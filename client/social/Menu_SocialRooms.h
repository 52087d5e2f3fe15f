#pragma once
#include <map>

#include "client/core/Request.h"
#include "client/ui/Menu.h"
#include "online/rooms/RoomClient.h"

class FriendRoomSelectionButton;

// The friends who are online, and the tables where they play.
class Menu_SocialRooms : public Menu {
public:
    void SetupMenu() override;
    void onBack() override;
    void onRefresh() { run(Refresh()); }
    void callbackPlayers(const WebRequest& request);

    Ref<SceneObject> parent;
    Ref<SceneObject> objEmpty;  // shown while there is no room to list
    Ref<UI_Button> btnRefresh;
    Refs<FriendRoomSelectionButton> roomList;
    std::map<std::string, FriendInfo> dataFriend;  // by user id

private:
    Routine Refresh();
    void AskForFriends();
};

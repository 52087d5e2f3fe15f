#pragma once
#include "client/rooms/RoomSelectionButton.h"

class OV_Player;
class UI_Image;

// A friend, and the room that he plays in.
class FriendRoomSelectionButton : public RoomSelectionButton {
public:
    using RoomSelectionButton::Initialise;
    void Initialise(const FriendInfo& friendInfo, const OV_Player& player);
    void onJoin() override;
    void onInvite();

    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<FontSelector> txtFriend;  // his name, while the other label tells of his room
    Ref<UI_Button> btnInvite;
    FriendInfo friendInfo;
    std::string strRoomName;
};

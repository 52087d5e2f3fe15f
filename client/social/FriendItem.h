#pragma once
#include <optional>

#include "client/account/OV_User.h"
#include "client/platform/OV_FacebookFriend.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"
#include "online/rooms/RoomClient.h"

// A friend at the social network.
class FriendItem : public Script {
public:
    void Initialise(const OV_FacebookFriend& person);
    void ShowAccount(const OV_User& account);
    void onMore();    // the account's profile
    void onRemove();  // from the friends

    std::string defaultSprite;
    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtName;
    Ref<UI_Button> btnMore;
    std::optional<OV_User> user;  // when his account is known

private:
    void ShowPerson(const std::string& name, const std::string& fb_id);
};

// A person of a room: his name, level and picture. No list shows it.
class BossFight_FriendItem : public PoolObject {
public:
    virtual void Initialise(const Player& player);

    std::string defaultSprite;
    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtName, txtLevel;
};
class Online_FriendItem : public BossFight_FriendItem {
public:
    Ref<UI_Button> btnItem;
    Ref<Picture> imgAdd;
};

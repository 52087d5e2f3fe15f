#pragma once
#include "client/account/OV_Player.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// A player in a list.
class PlayerItem : public Script {
public:
    void Initialise(const OV_Player& player);
    void onMore();  // his profile

    std::string defaultSprite;
    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtName, txtLastSeen;
    Ref<UI_Button> btnMore;
    bool bClanMember = false;  // the clan's owner may remove him
    OV_Player player;
};

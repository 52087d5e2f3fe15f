#pragma once
#include "client/ui/HUDBox.h"

// A box from which the player can share the game or invite friends, for coins.
class Box_FacebookWrapper : public HUDBox {
public:
    void onShareOnFacebook();
    void onInviteFriends();
};

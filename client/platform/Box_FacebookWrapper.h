#pragma once
#include "client/ui/HUDBox.h"

struct WebRequest;

// A box from which the player can share the game or invite friends, for a few coins each time.
class Box_FacebookWrapper : public HUDBox {
public:
    void OnScriptEnable() override;
    virtual void onShareOnFacebook();
    virtual void onInviteFriends();
    void onUserRegistered(bool);

    bool bSharing = false, bInviting = false;  // to go on with after the social login
    std::int32_t friendsInvited = 0;

private:
    void shared();
    void invited(int friends);
    Task<> Pay(std::string reason, int coins, std::string thanks);
};

#pragma once
#include "client/account/OV_Player.h"
#include "client/lobby/Box_MyProfile.h"

// Another player, and what can be done about him.
class Box_OtherPlayerProfile : public Box_MyProfile {
public:
    static Box_OtherPlayerProfile* instance() { return sceneSingleton<Box_OtherPlayerProfile>(); }

    using Box_MyProfile::Show;
    // One of my_id and user_id is enough; the rest is asked for. bClanMember: he can be removed from the clan.
    void Show(const OV_Player& otherPlayer, bool bClanMember);
};

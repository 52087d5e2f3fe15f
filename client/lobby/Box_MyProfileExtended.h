#pragma once
#include "client/lobby/Box_MyProfile.h"

// The signed-in player's profile.
class Box_MyProfileExtended : public Box_MyProfile {
public:
    static Box_MyProfileExtended* instance() { return sceneSingleton<Box_MyProfileExtended>(); }

    void UpdateBadge(const std::string& badgeURL);
    void OnSellableItemDeleted();  // the six slots are read anew
};

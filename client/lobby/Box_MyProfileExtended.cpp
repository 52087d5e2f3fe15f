#include "client/lobby/Box_MyProfileExtended.h"

SCRIPT(Box_MyProfileExtended, Box_MyProfile, OnSellableItemDeleted)

void Box_MyProfileExtended::UpdateBadge(const std::string&) { NOT_BUILT(); }
void Box_MyProfileExtended::OnSellableItemDeleted() { NOT_BUILT(); }

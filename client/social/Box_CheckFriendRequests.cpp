/*
 * Opens the box, then fills its list with the friend requests it is handed.
 */
#include "client/social/Box_CheckFriendRequests.h"

SCRIPT(Box_CheckFriendRequests, HUDBox, adapterItems, onAllAnswered)

void Box_CheckFriendRequests::Show(const Json& requests) {
    Show();
    adapterItems->ResetItems(std::vector<OV_FriendRequest>(requests.begin(), requests.end()));
}

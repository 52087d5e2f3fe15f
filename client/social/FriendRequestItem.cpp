/*
 * Fits RequestItem to friend requests: Answer sends the decision, and Answered takes the item off
 * its list, after a yes also loading the user anew.
 */
#include "client/social/FriendRequestItem.h"

#include "client/ui/Adapter_Items.h"

SCRIPT(FriendRequestItem, RequestItem, Initialise)

void FriendRequestItem::Initialise(const OV_FriendRequest& request) {
    ShowRequest(request.my_id, request.SenderName(), request.SenderProfileIconURL());
}

Task<WebRequest> FriendRequestItem::Answer(std::string id, bool accept) {
    return OV_User::RespondFriendRequest(id, accept);
}

void FriendRequestItem::Answered(const std::string& id, bool accepted) {
    client().log(accepted ? "Friend request accepted!" : "Ignored friend request");
    if (accepted) OV_User::GetUserInfo().letGo();  // it has a friend more
    // Either answer settles the request, so it leaves the list both times.
    LeaveList<Adapter_FriendRequestItems>(id);
}

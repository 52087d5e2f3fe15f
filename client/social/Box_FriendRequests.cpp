/*
 * Fetches up to ten friend requests, last changed first, each time it is enabled, and hands the
 * answer to fillList together with the list and objEmpty.
 */
#include "client/social/Box_FriendRequests.h"

#include "client/social/fillList.h"

SCRIPT(Box_FriendRequests, Script, adapterItems, objEmpty, onAllAnswered)

void Box_FriendRequests::enabled() {
    OV_User::GetFriendRequests({"updated_at", "desc", 0, 10, "sender, receiver,updated_at"},
                               answerTo(this, &Box_FriendRequests::callbackRequests).awaited())
        .letGo();
}

void Box_FriendRequests::callbackRequests(const WebRequest& request) {
    fillList(*adapterItems, request, objEmpty.get());
}

/*
 * Fetches the first page of friends when enabled, and the account as well if its friend count
 * differs.
 */
#include "client/social/Box_Friends.h"

#include <algorithm>

#include "client/core/GlobalVariables.h"
#include "client/social/fillList.h"

SCRIPT(Box_Friends, Script, adapterItems, objEmpty)

static constexpr int friendsOnAPage = 20;

void Box_Friends::enabled() {
    OV_User::GetFriends({"updated_at", "desc", 0, friendsOnAPage, "name,nickname,fb_id,images,updated_at"},
                        answerTo(this, &Box_Friends::callbackFriends).awaited())
        .letGo();
}

void Box_Friends::callbackFriends(const WebRequest& request) {
    if (!fillList(*adapterItems, request, objEmpty.get())) return;
    // Somebody has accepted, or left: the account in use knows nothing of it yet.
    const auto known = std::min<std::size_t>(GlobalVariables::User().friends_list.size(), friendsOnAPage);
    // The cap matters: 35 known friends count as 20 and match a full page. Uncapped, each opening
    // would fetch the account again.
    if (known != adapterItems->Data().size()) OV_User::GetUserInfo().letGo();
}

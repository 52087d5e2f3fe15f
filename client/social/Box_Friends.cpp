#include "client/social/Box_Friends.h"

#include <algorithm>

#include "client/core/GlobalVariables.h"
#include "client/ui/Notices.h"

SCRIPT(Box_Friends, Script, adapterItems)

static constexpr int friendsOnAPage = 20;

void Box_Friends::enabled() {
    Notices::Busy();
    OV_User::GetFriends("updated_at", "desc", 0, friendsOnAPage, "name,nickname,fb_id,images,updated_at",
                        answerTo(this, &Box_Friends::callbackFriends))
        .letGo();
}

void Box_Friends::callbackFriends(const WebRequest& request) {
    Notices::Free();
    if (request.responseCode != 200) return;
    const Json all = OV_Resource::LoadJArray(request.text);
    adapterItems->ResetItems(std::vector<OV_Player>(all.begin(), all.end()));
    // Somebody has accepted, or left: the account in use knows nothing of it yet.
    const auto known = std::min<std::size_t>(GlobalVariables::User().friends_list.size(), friendsOnAPage);
    if (known != all.size()) OV_User::GetUserInfo().letGo();
}

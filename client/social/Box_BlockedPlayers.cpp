#include "client/social/Box_BlockedPlayers.h"

#include "client/ui/Notices.h"

SCRIPT(Box_BlockedPlayers, ProfileTabBox, adapterItems)

void Box_BlockedPlayers::Show() {
    ProfileTabBox::Show();
    Notices::Busy();
    OV_User::GetBlockedUsers("updated_at", "desc", 0, 20, "user_id,name,nickname,fb_id,images",
                             answerTo(this, &Box_BlockedPlayers::callbackPlayers))
        .letGo();
}

void Box_BlockedPlayers::callbackPlayers(const WebRequest& request) {
    Notices::Free();
    if (request.responseCode != 200) return;
    const Json all = OV_Resource::LoadJArray(request.text);
    adapterItems->ResetItems(std::vector<OV_Player>(all.begin(), all.end()));
}

/*
 * Asks for the blocked players anew each time the box is shown and lets fillList put the answer
 * into the list.
 */
#include "client/social/Box_BlockedPlayers.h"

#include "client/social/fillList.h"

SCRIPT(Box_BlockedPlayers, ProfileTabBox, adapterItems, objEmpty)

void Box_BlockedPlayers::Show() {
    ProfileTabBox::Show();
    OV_User::GetBlockedUsers({"updated_at", "desc", 0, 20, "user_id,name,nickname,fb_id,images,updated_at"},
                             answerTo(this, &Box_BlockedPlayers::callbackPlayers).awaited())
        .letGo();
}

void Box_BlockedPlayers::callbackPlayers(const WebRequest& request) {
    fillList(*adapterItems, request, objEmpty.get());
}

void Box_BlockedPlayers::Forget() {
    adapterItems->ResetItems({});
    // Hidden as well, because a list emptied here does not mean that nobody is blocked.
    objEmpty->setActive(false);
}

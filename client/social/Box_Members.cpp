/*
 * Lists up to ten clan members, fetched on each Show and again when OnClanMemberUpdated is sent by
 * Messenger.
 */
#include "client/social/Box_Members.h"

#include "client/catalogue/OV_Clan.h"
#include "client/social/fillList.h"
#include "client/ui/Messenger.h"

SCRIPT(Box_Members, BottomTabBox, adapterItems)

void Box_Members::OnScriptEnable() {
    BottomTabBox::OnScriptEnable();
    Messenger<bool>::AddListener("OnClanMemberUpdated", {this, &Box_Members::OnClanMemberUpdated});
}

void Box_Members::Show() {
    BottomTabBox::Show();
    LoadMembers();
}

void Box_Members::LoadMembers() {
    OV_Clan::GetClanMembers({"updated_at", "desc", 0, 10, "name,nickname, fb_id, images,updated_at"},
                            answerTo(this, &Box_Members::callbackMembers).awaited())
        .letGo();
}

// The result of fillList is not used: an empty list gets no notice here.
void Box_Members::callbackMembers(const WebRequest& request) { fillList(*adapterItems, request); }

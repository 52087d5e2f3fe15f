/*
 * Fits RequestItem to clan requests: Answer sends the decision, Answered takes the item off its
 * list.
 */
#include "client/social/ClanRequestItem.h"

#include "client/ui/Adapter_Items.h"
#include "client/ui/Messenger.h"

SCRIPT(ClanRequestItem, RequestItem, Initialise)

void ClanRequestItem::Initialise(const OV_ClanRequest& request) {
    ShowRequest(request.my_id, request.player.Name(), request.player.IconUrl());
}

Task<WebRequest> ClanRequestItem::Answer(std::string id, bool accept) {
    return OV_Clan::RespondClanRequest(id, accept);
}

void ClanRequestItem::Answered(const std::string& id, bool accepted) {
    LeaveList<Adapter_ClanRequestItems>(id);
    // A refusal adds no member, so only a yes is announced.
    if (accepted) Messenger<bool>::Invoke("OnClanMemberUpdated", true);
}

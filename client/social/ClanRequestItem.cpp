#include "client/social/ClanRequestItem.h"

#include "client/ui/Adapter_Items.h"

SCRIPT(ClanRequestItem, RequestItem, Initialise)

void ClanRequestItem::Initialise(const OV_ClanRequest& request) {
    ShowRequest(request.my_id, request.player.Name(), request.player.IconUrl());
}

Task<WebRequest> ClanRequestItem::Answer(std::string id, bool accept) {
    return OV_Clan::RespondClanRequest(id, accept);
}

void ClanRequestItem::Answered(const std::string& id, bool) { LeaveList<Adapter_ClanRequestItems>(id); }

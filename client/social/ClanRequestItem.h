#pragma once
#include "client/catalogue/OV_Clan.h"
#include "client/social/RequestItem.h"

// Somebody who wants to join the clan.
class ClanRequestItem : public RequestItem {
public:
    void Initialise(const OV_ClanRequest& request);

protected:
    Task<WebRequest> Answer(std::string id, bool accept) override;
    void Answered(const std::string& id, bool accepted) override;
};

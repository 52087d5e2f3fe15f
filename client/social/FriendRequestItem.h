#pragma once
#include "client/account/OV_User.h"
#include "client/social/RequestItem.h"

// Somebody who wants to be a friend.
class FriendRequestItem : public RequestItem {
public:
    void Initialise(const OV_FriendRequest& request);

protected:
    Task<WebRequest> Answer(std::string id, bool accept) override;
    void Answered(const std::string& id, bool accepted) override;
};

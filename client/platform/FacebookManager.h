#pragma once
#include <string>

#include "engine/engine.h"

class FacebookManager : public Script {
public:
    static FacebookManager* instance() { return sceneSingleton<FacebookManager>(); }

    static bool LoggedIn();  // at the social network

    // Both take ids of texts, log in first when needed, and reward the first time.
    void ShareOnFacebook(const std::string& titleID, const std::string& descriptionID);
    void InviteFriends(const std::string& titleID, const std::string& descriptionID);
};

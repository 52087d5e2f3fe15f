#include "client/platform/FacebookManager.h"

SCRIPT(FacebookManager, Script)

bool FacebookManager::LoggedIn() { NOT_BUILT(false); }
void FacebookManager::ShareOnFacebook(const std::string&, const std::string&) { NOT_BUILT(); }
void FacebookManager::InviteFriends(const std::string&, const std::string&) { NOT_BUILT(); }

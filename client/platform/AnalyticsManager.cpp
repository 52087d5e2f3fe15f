#include "client/platform/AnalyticsManager.h"

SCRIPT(AnalyticsManager, Script)

void AnalyticsManager::AddShareOnFacebook() { NOT_BUILT(); }
void AnalyticsManager::AddFacebookFriendsInvited() { NOT_BUILT(); }
void AnalyticsManager::AddPlayGameSession() { NOT_BUILT(); }
void AnalyticsManager::AddCoinBought(int, const std::string&) { NOT_BUILT(); }

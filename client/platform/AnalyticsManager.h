#pragma once
#include <string>

#include "engine/engine.h"

// Reports what players do, each as one event with the player's id and name.
class AnalyticsManager : public Script {
public:
    static AnalyticsManager* instance() { return sceneSingleton<AnalyticsManager>(); }

    void AddShareOnFacebook();
    void AddFacebookFriendsInvited();
    void AddPlayGameSession();
    void AddCoinBought(int amount, const std::string& store_type);
};

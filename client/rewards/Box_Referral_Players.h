#pragma once
#include "engine/engine.h"

struct WebRequest;

// Whom the player brought to the game.
class Box_Referral_Players : public Script {
public:
    static Box_Referral_Players* instance() { return sceneSingleton<Box_Referral_Players>(); }
    void callbackRequests(const WebRequest& request);
};

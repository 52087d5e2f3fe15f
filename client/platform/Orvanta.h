#pragma once
#include "engine/engine.h"

// The login at the social network.
class Orvanta : public Script {
public:
    static Orvanta* instance() { return sceneSingleton<Orvanta>(); }

    static void LoginWithFacebook();  // there, and then at the back-end with the profile from there
    static void LogoutFromFacebook();
};

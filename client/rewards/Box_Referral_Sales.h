/*
 * Declares a scene singleton with one callback for a web request's answer.
 */
#pragma once
#include "engine/engine.h"

struct WebRequest;

// What the referred players bought.
class Box_Referral_Sales : public Script {
public:
    static Box_Referral_Sales* instance() { return sceneSingleton<Box_Referral_Sales>(); }
    void callbackRequests(const WebRequest& request);
};

#pragma once
#include <string>

#include "engine/engine.h"

// Receives what the phone reports after a call has returned, by the name of the method.
class OrvantaManager : public Script {
public:
    static OrvantaManager* instance() { return sceneSingleton<OrvantaManager>(); }

    void SMSReceived(std::string);  // sender, text and project id, joined by ","
    void SMSSent(std::string);
    void CheckVerification(std::string);  // as for SMSReceived
    void AndroidPermissionCallback(std::string);
    void ResumedURLScheme(std::string);
    void CODATransactionSucceed(std::string);  // message, price and transaction id, joined by ","
    void CODATransactionFailed(std::string);
};

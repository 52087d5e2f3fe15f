#pragma once
#include "client/catalogue/OV_IAP.h"
#include "client/core/OV_Telecom.h"
#include "engine/engine.h"
#include "engine/time/task.h"

struct WebRequest;

// A payment on a provider's page. The back-end credits it; here the page is shown until it tells how it went, and then
// the player is looked up again.
class PaymentPage : public Script {
public:
    void onWebviewHided();
    bool WebView_OnShouldClose();

    // Holds the session: to be written nowhere.
    static std::string addressOf(const std::string& path, const Json& query);

    OV_Telecom telecom;
    std::int64_t playerOldGems = 0;

protected:
    void Open(const std::string& address);

    struct Words {  // in small letters, as they stand on a page
        std::vector<const char*> success;
        double closesAfter;
        const char* name;
    };
    virtual const Words& words() const = 0;

private:
    void pageFinished(std::string html);
    Task<> lookUp();
    void callbackPlayerInfo(const WebRequest&);
    OV_IAP pack;
};

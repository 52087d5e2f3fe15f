#pragma once
#include "client/catalogue/OV_IAP.h"
#include "client/core/OV_Telecom.h"
#include "client/ui/HUDBox.h"

struct WebRequest;

// The HiyPay page in the phone's browser. The player is looked up when he comes back.
class Box_Hiypay : public HUDBox {
public:
    using HUDBox::Hide;
    using HUDBox::Show;
    void Show(OV_Telecom channel);
    void Hide() override;
    void paused(bool away) override;

    OV_Telecom telecom;
    OV_IAP pack;  // what is paid for there
    bool bPaying = false;
    std::int64_t playerOldGems = 0;

private:
    Task<> openPage(Json query);
    Task<> lookUp();
    void callbackRefreshPlayerInfo(const WebRequest&);
};

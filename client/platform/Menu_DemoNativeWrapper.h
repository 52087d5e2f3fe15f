#pragma once
#include "client/ui/UI_Button.h"

// What the phone tells of itself, for developers. No screen leads here.
class Menu_DemoNativeWrapper : public Script {
public:
    void started() override;
    void onGetDeviceInfo();
    void onGoToAppSettings();
    void onCallPhone();

    Ref<UI_Button> btnGetDeviceInfo, btnGoToAppSettings, btnCallPhone;
    Ref<FontSelector> txtDeviceID, txtPlatform, txtNetworkCountry, txtIMEI, txtAdsID, txtUniqueID, txtError;
    std::string adsID = "unknown";
};

#include "client/platform/Menu_DemoNativeWrapper.h"

#include "client/core/OV_Config.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/platform/PermissionsManager.h"
#include "engine/device/device.h"

SCRIPT(Menu_DemoNativeWrapper, Script, btnGetDeviceInfo, btnGoToAppSettings, btnCallPhone, txtDeviceID, txtPlatform,
       txtNetworkCountry, txtIMEI, txtAdsID, txtUniqueID, txtError, onGetDeviceInfo, onGoToAppSettings, onCallPhone)

void Menu_DemoNativeWrapper::started() {
    OV_NativeWrapper::Initialise("orvanta_stock_plugins", "OrvantaStockPlugin");
    client().log("Getting Ads ID");
    client().device->advertisingId([self = Ref(this)](const std::string& id) {
        if (!self) return;
        client().log("Ads ID retrieved");
        self->txtError->Text(id.empty() ? "The phone gives no advertising id." : "");
        if (!id.empty()) self->adsID = id;
    });
}

void Menu_DemoNativeWrapper::onGetDeviceInfo() {
    client().log("Retrieving device informations");
    txtDeviceID->Text(OV_NativeWrapper::DeviceID());
    txtPlatform->Text(OV_Config::Platform());
    txtNetworkCountry->Text(OV_NativeWrapper::NetworkCountryISO());
    txtIMEI->Text(the<PermissionsManager>().CanReadPrivaliagePhoneState()
                      ? OV_NativeWrapper::IMEI()
                      : "READ_PRIVILEGED_PHONE_STATE permission is needed!");
    txtAdsID->Text(adsID);
    txtUniqueID->Text(client().device->uniqueId);
}

void Menu_DemoNativeWrapper::onGoToAppSettings() { OV_NativeWrapper::GotoAppSettings(); }
void Menu_DemoNativeWrapper::onCallPhone() { OV_NativeWrapper::OpenPhoneDial(OV_Config::setting("SupportNumber")); }

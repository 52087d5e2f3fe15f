#include "client/platform/OV_NativeWrapper.h"

#include "engine/engine.h"

void OV_NativeWrapper::Initialise(const std::string& myGCMProjectID, const std::string& myAppTitle) {
    gcmProjectID = myGCMProjectID;
    appTitle = myAppTitle;
}
std::string OV_NativeWrapper::NetworkCountryISO() { NOT_BUILT({}); }
std::string OV_NativeWrapper::SimCountryISO() { NOT_BUILT({}); }
std::string OV_NativeWrapper::BundleID() { NOT_BUILT({}); }
std::string OV_NativeWrapper::GetCurAppVersion() { NOT_BUILT({}); }
double OV_NativeWrapper::GetCurAppBundleVersion() { NOT_BUILT(1); }
std::string OV_NativeWrapper::PhoneNum() { NOT_BUILT({}); }
std::string OV_NativeWrapper::DeviceID() { NOT_BUILT({}); }
std::string OV_NativeWrapper::GetLaunchedURL() { NOT_BUILT({}); }
std::string OV_NativeWrapper::IMEI() { NOT_BUILT({}); }
int OV_NativeWrapper::GetPermissionStatus(const std::string&) { NOT_BUILT(0); }
int OV_NativeWrapper::RequestPermission(const std::string&) { NOT_BUILT(0); }
int OV_NativeWrapper::RequestPermissions(const std::vector<std::string>&) { NOT_BUILT(0); }
bool OV_NativeWrapper::ShouldShowRequestPermissionRationale(const std::string&) { NOT_BUILT(false); }
void OV_NativeWrapper::GotoAppSettings() { NOT_BUILT(); }
void OV_NativeWrapper::CallPhone(const std::string&, bool) { NOT_BUILT(); }
void OV_NativeWrapper::OpenPhoneDial(const std::string&) { NOT_BUILT(); }
void OV_NativeWrapper::SendSMS(const std::string&, const std::string&) { NOT_BUILT(); }
void OV_NativeWrapper::SendSMSDirect(const std::string&, const std::string&) { NOT_BUILT(); }
void OV_NativeWrapper::ComposeEmail(const std::string&, const std::string&) { NOT_BUILT(); }
bool OV_NativeWrapper::IsAppInstalled(const std::string&) { NOT_BUILT(false); }
void OV_NativeWrapper::LaunchApplication(const std::string&) { NOT_BUILT(); }
void OV_NativeWrapper::InitialiseCODAPayment(const std::string&, const std::string&, const std::string&,
                                             const std::string&, std::int16_t, std::int16_t) {
    NOT_BUILT();
}
void OV_NativeWrapper::PayWithCODA(const std::string&, const std::string&, const std::string&, double) { NOT_BUILT(); }

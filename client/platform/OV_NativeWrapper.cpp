#include "client/platform/OV_NativeWrapper.h"

#include "client/core/OV_Config.h"
#include "client/platform/AndroidPermissions.h"

static PlugIn::Answer ask(std::string_view method, const PlugIn::Arguments& arguments) {
    auto& plugIn = client().device->plugIn;
    return plugIn ? plugIn(method, arguments) : PlugIn::Answer{};
}

// What the plug-in answers to this question, or else the default. An empty text is no answer.
template <class T>
static T answerOr(T otherwise, std::string_view method, const PlugIn::Arguments& arguments = {}) {
    const auto answer = ask(method, arguments);
    const T* value = std::get_if<T>(&answer);
    if constexpr (std::is_same_v<T, std::string>)
        if (value && value->empty()) value = nullptr;
    return value ? *value : otherwise;
}

void OV_NativeWrapper::CallJavaMethod(std::string_view method, const PlugIn::Arguments& arguments) {
    const bool texts = arguments.size() == 1 && std::holds_alternative<std::vector<std::string>>(arguments[0]);
    if (HasPhone() && texts) client().log("Trying to call with string array : " + std::string(method));
    ask(method, arguments);
}
std::string OV_NativeWrapper::CallJavaMethodString(std::string_view method, const std::string& strDefault) {
    return answerOr(strDefault, method);
}
std::string OV_NativeWrapper::CallJavaMethodStringWithParams(std::string_view method, const std::string& param) {
    return answerOr<std::string>("1.0", method, {param});
}
bool OV_NativeWrapper::CallJavaMethodBoolean(std::string_view method) { return answerOr(false, method); }
bool OV_NativeWrapper::CallJavaMethodBooleanWithParams(std::string_view method, const std::string& param) {
    return answerOr(false, method, {param});
}
int OV_NativeWrapper::CallJavaMethodInteger(std::string_view method) { return answerOr(0, method); }
int OV_NativeWrapper::CallJavaMethodIntegerWithParams(std::string_view method, const std::string& param) {
    return answerOr(0, method, {param});
}
int OV_NativeWrapper::CallJavaMethodIntegerWithParams(std::string_view method, const std::vector<std::string>& params) {
    if (HasPhone()) client().log("Trying to call with int/string array : " + std::string(method));
    return answerOr(0, method, {params});
}
double OV_NativeWrapper::CallJavaMethodDoubleWithParams(std::string_view method, const std::string& param) {
    return answerOr(1.0, method, {param});
}
int OV_NativeWrapper::CallJavaMethodObjects(std::string_view method, const PlugIn::Arguments& values) {
    return answerOr(0, method, values);
}

template <class T>
static T configured(T OV_Config::*field) {
    const auto* config = sceneSingleton<OV_Config>("");  // a phone is asked before the first scene, too
    return config ? config->*field : T{};
}

void OV_NativeWrapper::Initialise(const std::string& myGCMProjectID, const std::string& myAppTitle) {
    if (!client().device->plugIn) return;
    client().log("Successfully get the instance of Orvanta Android API");
    gcmProjectID = myGCMProjectID;
    appTitle = myAppTitle;
    client().log("Initialised orvanta plugins");
    CallJavaMethod("Initialise", {myGCMProjectID, myAppTitle});
}

bool OV_NativeWrapper::HasPhone() { return static_cast<bool>(client().device->plugIn); }

// ---- the device and its network

std::string OV_NativeWrapper::NetworkCountryISO() {
    return CallJavaMethodString("GetNetworkCountryISO", configured(&OV_Config::locale));
}
std::string OV_NativeWrapper::SimCountryISO() {
    return CallJavaMethodString("GetSimCountryISO", configured(&OV_Config::locale));
}
std::string OV_NativeWrapper::BundleID() { return CallJavaMethodString("GetCurAppBundleID", "1.0"); }
std::string OV_NativeWrapper::GetCurAppVersion() {
    return answerOr(configured(&OV_Config::curVersion), "GetCurAppVersion", {BundleID()});
}
double OV_NativeWrapper::GetCurAppBundleVersion() {
    return answerOr(configured(&OV_Config::curBundleVersion), "GetCurAppVersionCode", {BundleID()});
}
std::string OV_NativeWrapper::PhoneNum() { return CallJavaMethodString("GetPhoneNum", ""); }
std::string OV_NativeWrapper::DeviceID() {
    return CallJavaMethodString("GetDeviceID", configured(&OV_Config::simulatedDeviceID));
}
std::string OV_NativeWrapper::GetLaunchedURL() { return CallJavaMethodString("GetLaunchedURL", ""); }
std::string OV_NativeWrapper::IMEI() { return CallJavaMethodString("GetIMEI", ""); }
std::string OV_NativeWrapper::SimSerial() { return CallJavaMethodString("GetSimSerial", ""); }
std::string OV_NativeWrapper::SoftwareVersion() { return CallJavaMethodString("GetSoftwareVersion", ""); }
std::string OV_NativeWrapper::PhoneType() { return CallJavaMethodString("GetPhoneType", ""); }

// ---- permissions

int OV_NativeWrapper::CheckSelfPermission() { return CallJavaMethodInteger("CheckSelfPermission"); }
int OV_NativeWrapper::GetPermissionStatus(const std::string& permission) {
    return CallJavaMethodIntegerWithParams("GetPermissionStatus", permission);
}
int OV_NativeWrapper::RequestPermission(const std::string& permission) {
    return CallJavaMethodIntegerWithParams("RequestPermission", permission);
}
int OV_NativeWrapper::RequestPermissions(const std::vector<std::string>& permissions) {
    std::string all;  // the plug-in takes them without a separator
    for (auto& permission : permissions) all += permission;
    return CallJavaMethodIntegerWithParams("RequestPermissions", all);
}
bool OV_NativeWrapper::ShouldShowRequestPermissionRationale(const std::string& permission) {
    return CallJavaMethodBooleanWithParams("ShouldShowRequestPermissionRationale", permission);
}
void OV_NativeWrapper::GotoAppSettings() { CallJavaMethod("GotoAppSettings"); }

// ---- calls, messages, other apps

void OV_NativeWrapper::CallPhone(const std::string& phNo, bool forceDial) {
    if (!client().device->plugIn) return OpenPhoneDial(phNo);
    CallJavaMethod("CallPhone", {phNo, forceDial});
}
void OV_NativeWrapper::OpenPhoneDial(const std::string& phNo) {
    std::string address = "tel:";
    for (char c : phNo)
        if (std::isdigit(static_cast<unsigned char>(c)) || c == '+' || c == '*' || c == '#') address += c;
    client().device->open(address);
}
void OV_NativeWrapper::SendSMS(const std::string& receiverNo, const std::string& message) {
    CallJavaMethod("SendSMS", {receiverNo, message});
}
void OV_NativeWrapper::SendSMS(const std::string& message) { CallJavaMethod("SendSMS", {message}); }
void OV_NativeWrapper::SendSMSDirect(const std::string& receiverNo, const std::string& message) {
    CallJavaMethod("SendSMSDirect", {receiverNo, message});
}
void OV_NativeWrapper::ComposeEmail(const std::string& emailAddress, const std::string& subject) {
    CallJavaMethod("ComposeEmail", {emailAddress, subject});
}
bool OV_NativeWrapper::IsAppInstalled(const std::string& bundleID) {
    return CallJavaMethodBooleanWithParams("IsAppInstalled", bundleID);
}
void OV_NativeWrapper::LaunchApplication(const std::string& bundleID) {
    CallJavaMethod("LaunchApplication", {bundleID});
}
void OV_NativeWrapper::ShowDashboard(const std::string& key, const std::string& value) {
    CallJavaMethod("ShowDashboard", {key, value});
}

void OV_NativeWrapper::Share(const std::string& body, const std::string& subject, const std::string& url,
                             const std::vector<std::string>& filePaths, const std::string& mimeType, bool chooser,
                             const std::string& chooserText) {
    client().device->share(
        {subject, body, url, filePaths, mimeType, chooser ? std::optional(chooserText) : std::nullopt});
}

// ---- carrier payment

void OV_NativeWrapper::InitialiseCODAPayment(const std::string& apiKey, const std::string& environment,
                                             const std::string& country, const std::string& currency,
                                             std::int16_t countryCode, std::int16_t currencyCode) {
    if (!client().device->plugIn) {
        client().log("Need to initialise main plugins first before initialising payment");
        return;
    }
    client().log("Initialising CODA payment!");
    CallJavaMethod("InitialiseCODAPayment", {apiKey, environment, country, currency, countryCode, currencyCode});
}
void OV_NativeWrapper::PayWithCODA(const std::string& orderId, const std::string& itemCode, const std::string& itemName,
                                   double price) {
    CallJavaMethod("PayWithCODA", {orderId, itemCode, itemName, price});
}

// ---- the plug-in's test class

std::string OV_NativeWrapper::ReturnString() { return CallJavaMethodString("ReturnString", ""); }
int OV_NativeWrapper::ReturnInt() { return CallJavaMethodInteger("ReturnInt"); }
std::string OV_NativeWrapper::ReturnInstanceString() { return CallJavaMethodString("ReturnInstanceString", ""); }
int OV_NativeWrapper::ReturnInstanceInt() { return CallJavaMethodInteger("ReturnInstanceInt"); }

// Asks where it is missing.
static bool isGranted(const std::string& permission, const std::string& name) {
    const int status = OV_NativeWrapper::GetPermissionStatus(permission);
    if (status == AndroidPermissions::PERMISSION_RESPONSE_GRANTED) {
        client().log(name + " permission already granted!");
        return true;
    }
    client().log("Requesting a new permission request since it's not granted yet : " + name);
    if (status == AndroidPermissions::PERMISSION_RESPONSE_CAN_REQUEST) OV_NativeWrapper::RequestPermission(permission);
    return false;
}

void OV_NativeWrapper::AskForPermissions() {
    if (isGranted("android.permission.READ_PHONE_STATE", "READ_PHONE_STATE"))
        isGranted("android.permission.CALL_PHONE", "CALL_PHONE");
    if (NetworkCountryISO() != "mm") isGranted("com.android.vending.BILLING", "BILLING");
}

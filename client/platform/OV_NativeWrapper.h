#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/device/device.h"

// The door to the phone beside the game: what the device and its network are, permissions, calls and messages.
// Without a phone every question has its default. Outcomes that come later arrive at OrvantaManager.
class OV_NativeWrapper {
public:
    // The last call's project id is the one that an SMS has to name.
    static void Initialise(const std::string& myGCMProjectID, const std::string& myAppTitle);
    inline static thread_local std::string gcmProjectID, appTitle;
    static bool HasPhone();  // else nothing can be dialled

    static std::string NetworkCountryISO();  // "mm" in Myanmar; the configured locale without a phone
    static std::string SimCountryISO();
    static std::string BundleID();
    static std::string GetCurAppVersion();
    static double GetCurAppBundleVersion();  // the build number
    static std::string PhoneNum();
    static std::string DeviceID();
    static std::string GetLaunchedURL();
    static std::string IMEI();
    static std::string SimSerial();
    static std::string SoftwareVersion();
    static std::string PhoneType();

    // An AndroidPermissions::StatusResponse; without a phone everything is granted.
    static int GetPermissionStatus(const std::string& permission);
    static int CheckSelfPermission();
    static void AskForPermissions();  // for what the game needs and has not got yet, without waiting for the answers
    static int RequestPermission(const std::string& permission);
    static int RequestPermissions(const std::vector<std::string>& permissions);
    static bool ShouldShowRequestPermissionRationale(const std::string& permission);
    static void GotoAppSettings();

    static void CallPhone(const std::string& phNo, bool forceDial);  // a number or a USSD code
    static void OpenPhoneDial(const std::string& phNo);              // in the telephone app
    static void SendSMS(const std::string& receiverNo, const std::string& message);
    static void SendSMS(const std::string& message);
    static void SendSMSDirect(const std::string& receiverNo, const std::string& message);
    static void ComposeEmail(const std::string& emailAddress, const std::string& subject);
    static bool IsAppInstalled(const std::string& bundleID);
    static void LaunchApplication(const std::string& bundleID);
    static void ShowDashboard(const std::string& key, const std::string& value);
    // By an app that the player chooses, or by the usual one.
    static void Share(const std::string& body, const std::string& subject, const std::string& url = {},
                      const std::vector<std::string>& filePaths = {}, const std::string& mimeType = "text/plain",
                      bool chooser = true, const std::string& chooserText = {});

    static void InitialiseCODAPayment(const std::string& apiKey, const std::string& environment,
                                      const std::string& country, const std::string& currency, std::int16_t countryCode,
                                      std::int16_t currencyCode);
    static void PayWithCODA(const std::string& orderId, const std::string& itemCode, const std::string& itemName,
                            double price);

    // What the plug-in's test class answers, by itself and as an object: whether the two understand each other.
    static std::string ReturnString();
    static int ReturnInt();
    static std::string ReturnInstanceString();
    static int ReturnInstanceInt();

    // ---- the plug-in's methods by their names, a shape for each kind of answer; behind it what there is without one
    static void CallJavaMethod(std::string_view method, const PlugIn::Arguments& = {});
    static std::string CallJavaMethodString(std::string_view method, const std::string& strDefault);
    static std::string CallJavaMethodStringWithParams(std::string_view method, const std::string& param);  // "1.0"
    static bool CallJavaMethodBoolean(std::string_view method);                                            // false
    static bool CallJavaMethodBooleanWithParams(std::string_view method, const std::string& param);        // false
    static int CallJavaMethodInteger(std::string_view method);                                             // 0
    static int CallJavaMethodIntegerWithParams(std::string_view method, const std::string& param);         // 0
    static int CallJavaMethodIntegerWithParams(std::string_view method, const std::vector<std::string>& params);
    static double CallJavaMethodDoubleWithParams(std::string_view method, const std::string& param);  // 1
    static int CallJavaMethodObjects(std::string_view method, const PlugIn::Arguments&);              // 0
};

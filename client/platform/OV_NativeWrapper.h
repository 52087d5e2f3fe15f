#pragma once
#include <cstdint>
#include <string>
#include <vector>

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

    static void InitialiseCODAPayment(const std::string& apiKey, const std::string& environment,
                                      const std::string& country, const std::string& currency, std::int16_t countryCode,
                                      std::int16_t currencyCode);
    static void PayWithCODA(const std::string& orderId, const std::string& itemCode, const std::string& itemName,
                            double price);
};

#include "client/platform/PermissionsManager.h"

#include "client/platform/AndroidPermissions.h"
#include "client/platform/OV_NativeWrapper.h"

SCRIPT(PermissionsManager, Script, onAlertDialogOkClicked, onMessageBoxOKClicked)

enum { OpenSettings = 7 };

static bool isAllowed(const char* permission) {
    const int status = OV_NativeWrapper::GetPermissionStatus(permission);
    if (status == AndroidPermissions::PERMISSION_RESPONSE_GRANTED) return true;
    if (status == AndroidPermissions::PERMISSION_RESPONSE_CAN_REQUEST)
        OV_NativeWrapper::RequestPermissions({permission});
    else
        OV_NativeWrapper::GotoAppSettings();
    return false;
}

using Permissions = AndroidPermissions::Permissions;
bool PermissionsManager::CanCallPhone() { return isAllowed(Permissions::CALL_PHONE); }
bool PermissionsManager::CanReadPhoneState() { return isAllowed(Permissions::READ_PHONE_STATE); }
bool PermissionsManager::CanReadPrivaliagePhoneState() { return isAllowed(Permissions::READ_PRIVILEGED_PHONE_STATE); }
bool PermissionsManager::CanReadSMS() { return isAllowed(Permissions::READ_SMS); }
bool PermissionsManager::CanReceiveSMS() { return isAllowed(Permissions::RECEIVE_SMS); }

void PermissionsManager::CheckForPermissions() {
    const int status = OV_NativeWrapper::GetPermissionStatus(Permissions::READ_PHONE_STATE);
    if (status == AndroidPermissions::PERMISSION_RESPONSE_GRANTED) return;
    client().log("Requesting a new permission request since it's not granted yet : READ_PHONE_STATE");
    if (status == AndroidPermissions::PERMISSION_RESPONSE_CAN_REQUEST)
        OV_NativeWrapper::RequestPermissions({Permissions::READ_PHONE_STATE});
}

void PermissionsManager::OnAndroidPermissionCallback(const std::vector<AndroidPermissionRequestResult>& requestResult) {
    std::string text = "Results for premission request:";
    for (auto& result : requestResult) {
        const std::string number = std::to_string(result.RawStatus);
        const std::string name = result.RawStatus == AndroidPermissions::PERMISSION_GRANTED  ? "PERMISSION_GRANTED"
                                 : result.RawStatus == AndroidPermissions::PERMISSION_DENIED ? "PERMISSION_DENIED"
                                                                                             : number;
        text += "\nPermission: " + result.Permission + ", Result: " + name + " (" + number +
                "), CanNotAskAgain: " + (result.NeverAskAgain ? "True" : "False");
    }
    client().log(text);
}

void PermissionsManager::onAlertDialogOkClicked(int returnedCode) { onMessageBoxOKClicked(returnedCode); }
void PermissionsManager::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode == OpenSettings) OV_NativeWrapper::GotoAppSettings();
}

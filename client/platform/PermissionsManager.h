#pragma once
#include <vector>

#include "client/core/OV_Events.h"
#include "engine/engine.h"

// Asks the phone's permissions before something needs them.
class PermissionsManager : public Script {
public:
    static PermissionsManager* instance() { return sceneSingleton<PermissionsManager>(); }

    // False: the player is being asked, or has to allow it in the phone's settings. He repeats what he did.
    bool CanCallPhone();
    bool CanReadPhoneState();
    bool CanReadPrivaliagePhoneState();
    bool CanReadSMS();
    bool CanReceiveSMS();
    void CheckForPermissions();

    void OnAndroidPermissionCallback(const std::vector<AndroidPermissionRequestResult>& requestResult);
    void onAlertDialogOkClicked(int returnedCode);
    void onMessageBoxOKClicked(int returnedCode);
};

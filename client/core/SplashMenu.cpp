/*
 * Prepares the app on its first screen and moves on to the main menu. Creation sets up the native
 * side, the payment table and the screen size; the start then asks for permissions, writes
 * first-run settings if there are none, and loads the next scene while a bar follows the progress.
 */
#include "client/core/SplashMenu.h"

#include "client/core/GlobalVariables.h"
#include "client/core/PlayerProfile.h"
#include "client/payments/OV_IAPManager.h"
#include "client/platform/AndroidPermissions.h"
#include "client/platform/OV_NativeWrapper.h"

SCRIPT(SplashMenu, Menu, progressBar)

void SplashMenu::created() {
    OV_NativeWrapper::Initialise("tamrel", "Tamrel");
    OV_IAPManager::AssignCODATable();
    const Vec2 screen = client().root.rect.size;
    GlobalVariables::ScreenWidth = GlobalVariables::OrigScreenWidth = screen.x;
    GlobalVariables::ScreenHeight = GlobalVariables::OrigScreenHeight = screen.y;
}

void SplashMenu::started() {
    CheckPermissions();
    // Done before the load begins, so that the next scene finds the defaults already written.
    if (PlayerProfile::LifeStartTime().empty()) PlayerProfile::ClearSavedData();
    run(loadAsync("Menu"));
}

// Asks for what is missing, without waiting for the answer. True when there is nothing to ask.
static bool isGranted(const std::string& permission, const std::string& name) {
    const int status = OV_NativeWrapper::GetPermissionStatus(permission);
    if (status == AndroidPermissions::PERMISSION_RESPONSE_GRANTED) {
        client().log(name + " permission already granted!");
        return true;
    }
    client().log("Requesting a new permission request since it's not granted yet : " + name);
    // Any other status gives false without a request.
    if (status == AndroidPermissions::PERMISSION_RESPONSE_CAN_REQUEST) OV_NativeWrapper::RequestPermission(permission);
    return false;
}

void SplashMenu::CheckPermissions() {
    // A request just made counts as not granted, so CALL_PHONE is not asked for until a later
    // start finds READ_PHONE_STATE granted.
    if (isGranted("android.permission.READ_PHONE_STATE", "READ_PHONE_STATE"))
        isGranted("android.permission.CALL_PHONE", "CALL_PHONE");
    if (OV_NativeWrapper::NetworkCountryISO() != "mm") isGranted("com.android.vending.BILLING", "BILLING");
}

Routine SplashMenu::loadAsync(std::string levelName) {
    const auto load = loadScene(levelName);
    while (!load->done) {
        co_await nextFrame();
        // The bar is tested anew in each frame, as the load goes on without it.
        if (progressBar) progressBar->SetAmount(load->progress);
    }
    client().log("load done");
}

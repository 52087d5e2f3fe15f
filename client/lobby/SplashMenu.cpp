/*
 * Sets up the native wrapper, the payment table and the screen sizes when created. When started it
 * asks for permissions, clears the saved data if no start time is stored, and loads the Menu scene
 * while the bar follows.
 */
#include "client/lobby/SplashMenu.h"

#include "client/core/GlobalVariables.h"
#include "client/core/PlayerProfile.h"
#include "client/payments/OV_IAPManager.h"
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
    // Comes before the load, so that the next scene does not start on old data.
    if (PlayerProfile::LifeStartTime().empty()) PlayerProfile::ClearSavedData();
    run(loadAsync("Menu"));
}

void SplashMenu::CheckPermissions() { OV_NativeWrapper::AskForPermissions(); }

Routine SplashMenu::loadAsync(std::string levelName) {
    const auto load = loadScene(levelName);
    while (!load->done) {
        // Gives way once a round; without it the loop would hold up the frames that draw the bar.
        co_await nextFrame();
        progressBar->SetAmount(load->progress);
    }
    client().log("load done");
}

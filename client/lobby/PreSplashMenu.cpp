/*
 * Stores the root's size as the screen size, waits a second, then loads the SplashMenu scene and
 * logs once the load is done.
 */
#include "client/lobby/PreSplashMenu.h"

#include "client/core/GlobalVariables.h"

SCRIPT(PreSplashMenu, Script)

void PreSplashMenu::created() {
    GlobalVariables::ScreenWidth = client().root.rect.size.x;
    GlobalVariables::ScreenHeight = client().root.rect.size.y;
    run(loadAsync("SplashMenu"));
}

Routine PreSplashMenu::loadAsync(std::string levelName) {
    co_await seconds(1);
    const auto load = loadScene(levelName);
    const until loaded{[load] { return load->done; }};
    co_await loaded;
    client().log("load done");
}

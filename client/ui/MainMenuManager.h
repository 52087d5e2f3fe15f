#pragma once
#include "client/ui/MenuManager.h"

// The lobby's screens.
class MainMenuManager : public MenuManager {
public:
    static MainMenuManager* instance() { return sceneSingleton<MainMenuManager>("MenuManager"); }

    using MenuManager::CreateMenu;
    using MenuManager::GetActiveObject;
    // Back to the lobby: the hub, or the login screen; clears what a table may have left.
    void CreateMenu();
    void CreateMainMenu() {}
    void CheckPermissions();
    Menu* GetActiveObject(MenuType type) override;
    void OnScriptEnable() override;
    void onUserAuthorised(bool) {}

    void created() override;
    void started() override;
};

#include "client/ui/MainMenuManager.h"

SCRIPT(MainMenuManager, MenuManager)

void MainMenuManager::created() { NOT_BUILT(); }
void MainMenuManager::started() { NOT_BUILT(); }
void MainMenuManager::OnScriptEnable() { NOT_BUILT(); }
void MainMenuManager::onScriptDisable() { NOT_BUILT(); }
void MainMenuManager::onUserAuthorised() {}
void MainMenuManager::CreateMenu() { NOT_BUILT(); }
void MainMenuManager::CheckPermissions() { NOT_BUILT(); }
Menu* MainMenuManager::GetActiveObject(MenuType) { NOT_BUILT(nullptr); }

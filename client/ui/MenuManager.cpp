/*
 * Exchanges one full screen for another. A request records its type, ActivateBox turns that type
 * into a screen through GetActiveObject, and activeObject remembers it for the next exchange.
 */
#include "client/ui/MenuManager.h"

#include "client/core/OV_Config.h"

SCRIPT(MenuManager, Script, Destroy)

void MenuManager::started() {
    Initialise();
    Started();
}

// Only switches the object off after the delay; nothing is deleted.
Routine MenuManager::Destroy(float delay) {
    co_await seconds(delay);
    object().setActive(false);
}

Menu* MenuManager::CreateMenu(MenuType type) { return CreateBox(type); }
Menu* MenuManager::CreateBox(MenuType type) {
    if (type == curMenuType) return nullptr;
    // Has to be set before ActivateBox, which reads it.
    curMenuType = type;
    ActivateBox();
    return activeObject;
}

// For these types only CreateBox refuses the current one; CreateMenu enters it again.
Menu* MenuManager::CreateBox(IngameMenuType type) { return type == curIngameMenuType ? nullptr : CreateMenu(type); }
Menu* MenuManager::CreateMenu(IngameMenuType type) {
    curIngameMenuType = type;
    ActivateBox();
    return activeObject;
}

void MenuManager::ActivateBox() {
    pendingObject = GetActiveObject(curMenuType);
    // The old screen stays, and the caller gets that one back.
    if (!pendingObject) {
        OV_Config::Log(nameOf(curMenuType) + " menu type doesn't exist");
        return;
    }
    pendingObject->ActivateMenu();
    // Leaving comes before SetupMenu: if both are the same screen, SetupMenu cancels the hiding
    // that DestroyMenu has scheduled.
    if (activeObject) activeObject->DestroyMenu();
    pendingObject->SetupMenu();
    activeObject = pendingObject;
}

void MenuManager::DestroyBox() {
    if (activeObject) activeObject->DestroyMenu();
    activeObject = nullptr;
}

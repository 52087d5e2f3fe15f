/*
 * Finds the menu for each type of in-game screen, and hides the shop a second after the start.
 */
#include "client/table/IngameMenuManager.h"

#include "client/ui/HUDBox.h"

SCRIPT(IngameMenuManager, MenuManager, objHUDMenu, objPauseMenu, objSummaryMenu, objPrizeMenu)

void IngameMenuManager::Started() {
    DeactivateBoxes();
    ActivateBox();
    callLater(1, [this] { HideShop(); });
}

Menu* IngameMenuManager::GetActiveObject(IngameMenuType type) {
    switch (type) {
        case IngameMenuType::HUDMenu:
            return objHUDMenu;
        case IngameMenuType::PauseMenu:
            return objPauseMenu;
        case IngameMenuType::SummaryMenu:
            return objSummaryMenu;
        default:
            // Callers must allow for null, which any type without a case gets.
            return nullptr;
    }
}

void IngameMenuManager::HideShop() {
    // Looked up by name; the cast below needs Box_Shop to derive from HUDBox.
    auto* type = Type::find("Box_Shop");
    if (auto* shop = type ? client().find(*type) : nullptr) static_cast<HUDBox*>(shop)->Hide();
}

#pragma once
#include "client/ui/MenuManager.h"

// The switcher of the in-game screens. It records what is asked for and never shows one: the table has its own screen.
class IngameMenuManager : public MenuManager {
public:
    static IngameMenuManager* instance() { return sceneSingleton<IngameMenuManager>(); }

    void Started() override;
    Menu* GetActiveObject(IngameMenuType) override;
    void HideShop();

    Ref<Menu> objHUDMenu, objPauseMenu, objSummaryMenu, objPrizeMenu;
};

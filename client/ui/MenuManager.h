#pragma once
#include "client/core/MenuType.h"
#include "client/ui/Menu.h"
#include "engine/engine.h"

// Switches the full screens. There is no history: going back leads to GlobalVariables::lastMenu.
class MenuManager : public Script {
public:
    virtual void CreateBusyIndicatorBox() {}
    virtual Menu* GetActiveObject(MenuType) { return nullptr; }
    virtual Menu* GetActiveObject(IngameMenuType) { return nullptr; }
    virtual void Started() {}
    virtual void OnScriptEnable() {}
    virtual void onScriptDisable() {}
    virtual void DeactivateBoxes() {}
    virtual void OnParentalControlMessage(bool) {}
    virtual void Initialise() {}
    virtual Routine Destroy(float delay);
    virtual void ActivateBox();
    virtual void DestroyBox();  // leaves the current screen
    // Perhaps behind a box.
    bool ShowsScreen() const { return activeObject && activeObject->bActive; }
    // Does nothing and returns none when the type is the current one; else the screen that is shown now.
    virtual Menu* CreateBox(MenuType type);
    virtual Menu* CreateMenu(MenuType type);
    virtual Menu* CreateBox(IngameMenuType type);
    virtual Menu* CreateMenu(IngameMenuType type);

    void enabled() override { OnScriptEnable(); }
    void started() override;
    void disabled() override { onScriptDisable(); }

    // The type last asked for. None after a switch from one screen to another: callers rely on it.
    MenuType curMenuType = MenuType::None;
    IngameMenuType curIngameMenuType = IngameMenuType::HUDMenu;
    Ref<Menu> activeObject, pendingObject;
    float transitionTime = 0.5f;
};

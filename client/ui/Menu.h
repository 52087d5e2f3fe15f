/*
 * Declares what a screen can do and which steps a subclass may replace. The engine's created,
 * enabled, started and disabled lead to Awaked, OnScriptEnable, Started and OnScriptDisable, so a
 * subclass overrides those and keeps the base's work. A manager calls ActivateMenu, then
 * SetupMenu, and DestroyMenu on leaving.
 */
#pragma once
#include "client/core/MenuType.h"
#include "client/ui/ItemAnimator.h"
#include "client/ui/UI_Button.h"
#include "engine/engine.h"

// The base of every full screen. One is entered at a time; MenuManager switches them.
class Menu : public Script {
public:
    virtual void Awaked() {}
    virtual void Activate() {}
    virtual void Deactivate();
    virtual void ActivateMenu();
    virtual void SetupMenu();    // enters
    virtual void DestroyMenu();  // leaves
    virtual void Started();
    virtual void OnScriptEnable() {}
    virtual void OnScriptDisable() {}
    virtual void Show();
    virtual void Hide();
    virtual Routine CheckForDataLoaded();  // waits for bDataLoaded
    virtual void onBack();
    virtual void CreateNextMenu(MenuType type);
    virtual void CreatePreviousMenu(IngameMenuType type);
    virtual void CreatePreviousMenu(MenuType type);
    virtual void CreateNextMenu(IngameMenuType type);
    virtual void CreateMainMenu();
    virtual void CreateLastMenu();
    virtual Routine LoadMenu();
    virtual void LoadGame(std::string levelName);

    // Not the opposite of SetUnActive: this sets the flag alone, that one switches off the
    // children and the alpha.
    void SetActive() { bActive = true; }
    void SetUnActive();
    void CheckMenuActive();
    void onAlphaUpdate(float val);
    void onUIValueUpdate(Vec2 val);
    void ShowPopupBox();
    void HidePopupBox();
    Routine RestartLevel();

    void created() override;
    void enabled() override { OnScriptEnable(); }
    void started() override { Started(); }
    void eachFrame() override;  // the back key
    void disabled() override { OnScriptDisable(); }

    Ref<UI_Button> btnBack;
    bool bDisableBackButton = false;
    // Lets a screen be laid out visible and still vanish shortly after the start.
    bool bHideAtStart = true;
    Refs<ItemAnimator> itemAnimators;  // all below the screen, unless the layout names some

    // May be absent; each use checks it first.
    Own<CanvasGroup> panel{this};
    bool bDataLoaded = false;
    // True while the screen is entered. The back key and DestroyMenu do nothing without it.
    bool bActive = false;

private:
    Tween& fade(float from, float to);
};

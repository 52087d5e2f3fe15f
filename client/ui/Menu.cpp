/*
 * Carries a screen through entering, showing, leaving and hiding. SetupMenu and DestroyMenu set
 * bActive at once, while fades and delayed calls do the visible part; both therefore cancel the
 * delayed calls of the opposite move first. Navigation goes through the manager of the lobby or of
 * the game, which calls back into these two methods. The back key takes the same path by way of
 * onBack.
 */
#include "client/ui/Menu.h"

#include "client/core/GlobalVariables.h"
#include "client/table/IngameMenuManager.h"
#include "client/ui/FadeManager.h"
#include "client/ui/HUDBox.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/cursor.h"
#include "engine/interface/input.h"

SCRIPT(Menu, Script, btnBack, bDisableBackButton, bHideAtStart, itemAnimators, onBack)

void Menu::created() {
    // Runs before the default below, so a subclass can fill itemAnimators here and keep its own
    // choice.
    Awaked();
    if (itemAnimators.empty()) itemAnimators = object().below<ItemAnimator>();
}

void Menu::Started() {
    // SetupMenu cancels this call, so a screen that is entered within the 0.2 seconds stays
    // visible.
    if (bHideAtStart) callLater(0.2, [this] { SetUnActive(); });
}

void Menu::eachFrame() {
    // A box in front keeps the key from the screen behind it.
    if (!bActive || bDisableBackButton || !client().input->wentDown(Key::Back) || HUDBox::Frontmost()) return;
    client().input->take(Key::Back);
    onBack();
}

void Menu::Deactivate() { bActive = false; }
void Menu::ActivateMenu() { object().setChildrenActive(true); }

void Menu::SetupMenu() {
    // Must come first. It drops a SetUnActive still waiting from Started or DestroyMenu, which
    // would blank the screen just entered; after Show it would drop Show's own delayed call
    // instead.
    cancelCalls();
    bActive = true;
    Show();
    for (auto* animator : itemAnimators) animator->ShowAnimations();
    callLater(1, [this] { CheckMenuActive(); });
    if (panel) panel->takeTouches(true);
}

void Menu::DestroyMenu() {
    // Leaving twice does nothing, and so does leaving after Deactivate or Hide, since both clear
    // bActive.
    if (!bActive) return;
    // Drops the SetActive that Show may still have waiting; it would mark the screen active again
    // after it was left.
    cancelCalls();
    // With the type back at None, CreateBox accepts a later request for this same screen. The
    // game's manager is tried only where there is no lobby.
    if (auto* lobby = MainMenuManager::instance())
        lobby->curMenuType = MenuType::None;
    else if (auto* ingame = IngameMenuManager::instance())
        ingame->curIngameMenuType = IngameMenuType::None;
    bActive = false;
    Hide();
    for (auto* animator : itemAnimators) animator->HideAnimations();
    // The children stay on for half a second so that the fade-out can be seen.
    callLater(0.5, [this] { SetUnActive(); });
}

void Menu::Show() {
    if (panel) panel->takeTouches(true);
    // The first field gets the focus only if no box has come to the front in the meantime.
    callLater(0.5, [this] {
        SetActive();
        if (!HUDBox::Frontmost()) focusFirstField(object());
    });
    fade(0, 1);
}

void Menu::Hide() {
    if (panel) panel->takeTouches(false);
    bActive = false;
    fade(1, 0).after(0.25);
}

// Looks once a frame and returns without waiting if the flag is already set. This base class does
// not set it, so a subclass that awaits this must.
Routine Menu::CheckForDataLoaded() {
    while (!bDataLoaded) co_await nextFrame();
}

void Menu::onBack() {
    // The switch has to come before Deactivate: with bActive already false, DestroyMenu would
    // return early and leave the screen visible.
    CreateLastMenu();
    Deactivate();
}

// Leaves first, then enters. DestroyBox empties activeObject, so ActivateBox finds nothing more to
// leave and the new type is not reset to None. The template serves the types of both managers.
template <class Type>
static void switchTo(MenuManager& manager, Type type) {
    manager.DestroyBox();
    manager.CreateBox(type);
}

void Menu::CreateNextMenu(MenuType type) { switchTo(the<MainMenuManager>(), type); }
void Menu::CreatePreviousMenu(MenuType type) { switchTo(the<MainMenuManager>(), type); }
void Menu::CreatePreviousMenu(IngameMenuType type) { switchTo(the<IngameMenuManager>(), type); }
// There is no DestroyBox here: MenuManager's ActivateBox leaves the old screen itself, after the
// new one has been found.
void Menu::CreateNextMenu(IngameMenuType type) { the<IngameMenuManager>().CreateBox(type); }

void Menu::CreateMainMenu() {
    switchTo(the<MainMenuManager>(), MenuType::MainMenu);
    Deactivate();
}
void Menu::CreateLastMenu() {
    switchTo(the<MainMenuManager>(), GlobalVariables::lastMenu);
    Deactivate();
}

Routine Menu::LoadMenu() {
    the<FadeManager>().FadeIn();
    // Gives the fade a second before the scene is replaced.
    co_await seconds(1);
    loadScene("Menu");
}

void Menu::LoadGame(std::string levelName) { loadScene(levelName); }

Routine Menu::RestartLevel() {
    the<FadeManager>().FadeIn();
    co_await seconds(1);
    loadScene(client().scene()->name);
}

// Touches only what is seen; bActive keeps its value.
void Menu::SetUnActive() {
    object().setChildrenActive(false);
    onAlphaUpdate(0);
}
void Menu::CheckMenuActive() {
    if (bActive && panel) panel->takeTouches(true);
}
void Menu::onAlphaUpdate(float val) {
    if (panel) panel->alpha = val;
}
void Menu::onUIValueUpdate(Vec2 val) { object().rect.position = val; }
void Menu::ShowPopupBox() { GlobalVariables::bShowingPopupBox = true; }
void Menu::HidePopupBox() { GlobalVariables::bShowingPopupBox = false; }

Tween& Menu::fade(float from, float to) {
    // Two fades at once would both write the alpha. This stops every tween of the object, not just
    // a fade.
    object().cancelTweens();
    // Starts at the given value, not at the present alpha, so entering halfway through a fade-out
    // begins again from 0. The tween is returned so that Hide can delay it.
    return object().tweenValue(from, to, 0.25f, [this](float a) { onAlphaUpdate(a); });
}

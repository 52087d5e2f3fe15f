/*
 * Holds the buttons and info objects of the screen after a race; Create is static and brings it up
 * without an instance, and the overrides follow the life of a Menu.
 */
#pragma once
#include "client/ui/Menu.h"

// The screen after a race.
class SummaryMenu : public Menu {
public:
    static SummaryMenu* instance() { return sceneSingleton<SummaryMenu>(""); }
    static void Create();

    void Started() override;
    void SetupMenu() override;
    void DestroyMenu() override;
    void onBack() override;
    void onVote() {}
    void onDisconnect();
    void onMessageBoxOKClicked(int returnedCode);
    Routine LoadMenu() override;
    void RestartGame();

    Ref<UI_Button> btnVote, btnDisconnect;
    Ref<SceneObject> parent;
    Refs<SceneObject> infoList;
};

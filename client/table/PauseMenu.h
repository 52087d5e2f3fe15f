/*
 * The pause screen's buttons, sliders and language choices; onDisconnect only asks, and
 * onMessageBoxOKClicked does the leaving once the player has agreed.
 */
#pragma once
#include "client/ui/Menu.h"

// The pause screen of a running game.
class PauseMenu : public Menu {
public:
    static PauseMenu* instance() { return sceneSingleton<PauseMenu>(""); }

    void SetupMenu() override;
    void PauseGame() {}
    void onResume();
    void onDisconnect();
    void onMessageBoxOKClicked(int returnedCode);
    void onMyanmar();
    void onEnglish();
    void onSliderSFX(float) {}
    void onSliderMusic(float value);
    void onBack() override;
    void onRestart();

    Ref<UI_Button> btnResume, btnDisconnect;
};

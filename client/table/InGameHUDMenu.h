/*
 * The face of the table screen: it shows coins and gems, and passes its buttons on to boxes of
 * their own.
 */
#pragma once
#include "client/ui/Menu.h"

// The table screen of every game.
class InGameHUDMenu : public Menu {
public:
    static InGameHUDMenu* instance() { return sceneSingleton<InGameHUDMenu>(""); }

    void SetupMenu() override;
    void OnScriptEnable() override;
    void UpdatePlayerInfo();
    void onPlayerRefresh(bool);
    void onPause();
    // Going back opens the pause box as the button does, and doesn't leave the table.
    void onBack() override { onPause(); }
    void onQuickChat();
    void onQuickSticker();
    void onMessageBoxOKClicked(int returnedCode);

    Ref<UI_Button> btnPause, btnQuickChat, btnQuickSticker;
    Ref<FontSelector> txtCoins, txtGems;
    Ref<SceneObject> objAllInMode;
};

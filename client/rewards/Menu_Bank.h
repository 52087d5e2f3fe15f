#pragma once
#include "client/ui/Menu.h"

// What the player has in play and what he keeps in the bank, behind a PIN.
class Menu_Bank : public Menu {
public:
    void SetupMenu() override;
    void OnScriptEnable() override;
    void onBack() override;
    void onPlayerRefresh(bool);
    void onEnterBank();

    Ref<FontSelector> txtCoins, txtGems, txtAccountCoins, txtAccountGems;
    Ref<UI_Button> btnEnterBank;
};

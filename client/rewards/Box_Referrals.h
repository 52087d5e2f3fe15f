#pragma once
#include "client/ui/HUDBox.h"
#include "client/ui/UI_ToggleButton.h"

// Whom the player brought to the game, what they bought, and his share of it.
class Box_Referrals : public HUDBox {
public:
    static Box_Referrals* instance() { return sceneSingleton<Box_Referrals>(); }

    using HUDBox::Show;
    void Show() override;
    void onBack() override;
    void onPlayers() { ShowPanel(objPlayers); }
    void onTransactions() { ShowPanel(objTransactions); }
    void onClaims() { ShowPanel(objClaims); }

    Ref<UI_ToggleButton> togglePlayers, toggleTransactions, toggleClaims;
    Ref<SceneObject> objPlayers, objTransactions, objClaims;
    Ref<SceneObject> lastActive;  // the panel shown last

private:
    void ShowPanel(SceneObject* chosen);
};

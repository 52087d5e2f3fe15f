#pragma once
#include "client/ui/HUDBox.h"

class UI_InputField;
class UI_Slider;
class UI_ToggleButton;

// A room of the player's own: for coins or gems, from which stake, and behind a password if he likes.
class Box_CreateNewPrivateRoom : public HUDBox {
public:
    static Box_CreateNewPrivateRoom* instance() { return sceneSingleton<Box_CreateNewPrivateRoom>(); }

    void OnScriptEnable() override;
    using HUDBox::Show;
    void Show() override;
    void onBack() override;
    void onToggleCoins();
    void onToggleGems();
    void CheckBankType();  // what the player can afford
    void onBankAmountChanged(float val);
    void onCreateRoom();
    void onCreatedRoom(bool);
    void JoinRoom(const std::string& roomName);

    Ref<UI_ToggleButton> toggleCoins, toggleGems;
    Ref<UI_Button> btnCreateRoom;
    Ref<UI_Slider> sliderBankAmount;
    Ref<FontSelector> txtBankAmount;
    Ref<UI_InputField> inputFieldPassword;
    bool bGem = true;

private:
    int minimumBet(float steps) const { return int(steps) * (bGem ? 5 : 1000); }
};

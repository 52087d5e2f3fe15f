/*
 * Declares the box that sends coins or gems to another player. The text fields hold the amount
 * that is sent, and the sliders only fill them in. Show with a receiver has to come before a
 * transfer, because it sets the id that both transfer buttons use.
 */
#pragma once
#include "client/core/Request.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"
#include "client/ui/UI_Slider.h"

// Coins or gems for another player. The staff types any amount, others choose one with a slider.
class Box_CreditsTransfer : public HUDBox {
public:
    static Box_CreditsTransfer* instance() { return sceneSingleton<Box_CreditsTransfer>(); }

    using HUDBox::Show;
    void Show(const std::string& id_to_transfer, bool bUser);  // a player's id
    void OnScriptEnable() override;
    void OnPlayerRefresh(bool);
    void onSliderChangedCredits(float value);
    void onSliderChangedGems(float value);
    void onTransferCredits();
    void onTransferGems();
    void callbackTransfer(const WebRequest&);
    Task<> runTransfer(std::string receiver, std::string type, std::int32_t amount);

    Ref<FontSelector> txtCoins, txtGems;
    Ref<UI_InputField> inputFieldCredits, inputFieldGems;
    Ref<UI_Slider> sliderCredits, sliderGems;
    Ref<UI_Button> btnTransferCredits, btnTransferGems;
    // Receiver of the next transfer; one that is under way holds its own copy.
    std::string id_to_transfer;

private:
    void Send(const UI_InputField& field, const char* type);
    void SetSendable(bool val);
};

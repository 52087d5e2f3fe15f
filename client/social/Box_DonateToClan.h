/*
 * Declares the donation box, with one slider and one text field for each currency.
 */
#pragma once
#include "client/core/Request.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"
#include "client/ui/UI_Slider.h"

// Coins and gems for the clan.
class Box_DonateToClan : public HUDBox {
public:
    static Box_DonateToClan* instance() { return sceneSingleton<Box_DonateToClan>(); }

    using HUDBox::Show;
    void Show() override;
    void onDonate();
    void onSliderGemsChanged(float value);
    void onSliderCreditsChanged(float value);

    Ref<UI_InputField> inputGems, inputCredits;
    Ref<UI_Slider> sliderGems, sliderCredits;
    Ref<UI_Button> btnDonate;
    // Must not be 0, since Show divides by it. Sliders count steps, so 2 stands for 1000 at the
    // default.
    int offsetValue = 500;  // a step of either slider

private:
    Task<> runDonate(std::int32_t credits, std::int32_t gems);
};

#pragma once
#include "client/catalogue/OV_ClaimedReward.h"
#include "client/catalogue/OV_Reward.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"

// Asks a winner of a phone-bill top-up for the number.
class Box_ClaimRewardPhoneBill : public HUDBox {
public:
    static Box_ClaimRewardPhoneBill* instance() { return sceneSingleton<Box_ClaimRewardPhoneBill>(); }

    using HUDBox::Show;
    void Show(OV_Reward reward, OV_ClaimedReward claimedReward);
    void Show(OV_Reward reward);  // empties the number
    void ShowOpen();              // what was won and no number was given for: the app ended, or the box was closed
    void onClaim();

    Ref<Picture> imgIcon;
    std::string spriteBill1000 = "phone-bill-1000", spriteBill3000 = "phone-bill-3000",
                spriteBill5000 = "phone-bill-5000";
    Ref<UI_InputField> inputPhNo;
    Ref<FontSelector> txtPhBill;
    Ref<UI_Button> btnClaim;
    OV_Reward reward;
    OV_ClaimedReward claimedReward;

private:
    void callbackClaim(const std::string& ph_no, const WebRequest&);
};

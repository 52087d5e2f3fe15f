#pragma once
#include "client/ui/UI_Button.h"
#include "client/ui/UI_ToggleButton.h"

struct WebRequest;

// The player's share of what his referred players bought, to be taken as coins or as gems.
class Box_Referral_Claims : public Script {
public:
    static Box_Referral_Claims* instance() { return sceneSingleton<Box_Referral_Claims>(); }

    void started() override;
    void onCoins();
    void onGems();
    void onClaim();
    void AssignInfo();
    void callbackBrief(const WebRequest& request);
    void callbackReferalPoint(const WebRequest& request);

    Ref<FontSelector> txtCoins, txtGems, txtClaimAmount;
    Ref<UI_Button> btnClaim;
    Ref<UI_ToggleButton> toggleCoin, toggleGems;
    std::int32_t claimableCoins = 0, claimableGems = 0;
    std::string claimType = "coin";  // or "gem"
};

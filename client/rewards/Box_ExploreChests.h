#pragma once
#include "client/catalogue/OV_ClaimedReward.h"
#include "client/catalogue/OV_Reward.h"
#include "client/ui/BottomTabBox.h"

// Three treasure chests that open for keys. The prize is drawn here from the back-end's catalogue and claimed there,
// which takes the keys.
class Box_ExploreChests : public BottomTabBox {
public:
    static Box_ExploreChests* instance() { return sceneSingleton<Box_ExploreChests>(); }

    using BottomTabBox::Show;
    void Show() override;
    void OnScriptEnable() override;
    void onBack() override;
    void TabButtonChanged(bool) override;  // stays behind the shop
    void onPlayerRefresh(bool);
    void AssignKey(int keyStep);
    void onNext() { AssignKey((curKeyStep + 1) % numKeyStep); }
    void onPrevious() { AssignKey((curKeyStep + numKeyStep - 1) % numKeyStep); }
    void onBuy();
    void onBuyGems();
    void onInfo();
    void InitialiseRewards();  // from the catalogue as it was last asked for
    void OnItemReceivedBoxClosed();

    static constexpr int numKeyStep = 3;
    static constexpr int keysRequired[numKeyStep] = {5, 12, 35};

    Ref<UI_Button> btnBuyGems, btnPrevious, btnNext, btnBuy, btnInfo;
    Ref<FontSelector> txtGems, txtCoins, txtMyKeys;
    Ref<FontSelector> txtKeys;  // what the chosen chest costs
    Refs<SceneObject> objChests;
    int curKeyStep = 0;
    OV_Reward rewardToGive;              // drawn for the current opening
    OV_ClaimedReward claimedReward;      // the last one
    std::vector<OV_Reward> dataRewards;  // the catalogue

private:
    Task<> Open(int keyStep);
    Task<bool> runGetRewards();
    Task<std::optional<bool>> runGetClaimedRewardsInfo();
    Task<std::optional<OV_ClaimedReward>> runBuy(int keyStep);
    Task<std::optional<OV_ClaimedReward>> runClaimReward(OV_Reward reward, int keys);
    const OV_Reward* Draw(int keyStep, bool bPhoneBill);

    bool bOpening = false;
};

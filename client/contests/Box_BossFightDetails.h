/*
 * Declares the box that shows one boss fight's stake and rewards.
 */
#pragma once
#include "client/contests/OV_Leaderboard.h"
#include "client/ui/HUDBox.h"

// What the boss fight pays.
class Box_BossFightDetails : public HUDBox {
public:
    static Box_BossFightDetails* instance() { return sceneSingleton<Box_BossFightDetails>(); }

    using HUDBox::Show;
    // An overload, not an override: the box has to be opened with a fight to have anything to
    // show.
    void Show(std::shared_ptr<OV_BossFight> bossFight);
    void onBack() override;
    void onLeaderboards();

    Ref<SceneObject> objCoins, objGems;
    Ref<FontSelector> txtBossMoney, txtAmountCanTake, txtRewards;
    Ref<UI_Button> btnLeaderboards;
};

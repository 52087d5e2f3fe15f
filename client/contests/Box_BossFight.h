#pragma once
#include "client/contests/OV_Leaderboard.h"
#include "client/ui/HUDBox.h"

class UI_Image;

// The current boss fight: its stake and the time left.
class Box_BossFight : public HUDBox {
public:
    static Box_BossFight* instance() { return sceneSingleton<Box_BossFight>(); }

    using HUDBox::Show;
    void Show() override;
    void Started() override;
    void onBack() override;
    void onHided() override;
    virtual void callbackBossFight(const WebRequest&);  // one boss fight
    void Initialise();
    void ReduceTime();
    void onDetails();
    void onFight();

    // Of a boss fight: coins, or else gems, or nothing.
    static void showStake(const OV_BossFight&, SceneObject* objCoins, SceneObject* objGems, FontSelector* txtAmount);

    std::string defaultSprite;
    Ref<UI_Image> imgIcon;
    Ref<SceneObject> objCoins, objGems;
    Ref<FontSelector> txtTitle, txtDifficulty, txtTimeLeft, txtAmount;
    Ref<UI_Button> btnDetails, btnFight;
    std::shared_ptr<OV_BossFight> bossFight;
    std::chrono::system_clock::time_point remainingTime;

private:
    void callbackBossFights(const WebRequest&);
    Schedule::Call countdown = 0;
};

#pragma once
#include "client/rewards/BonusChest.h"
#include "client/ui/UI_ProgressBar.h"

// The gold chest opens every 18 hours for whoever has played enough rounds since: each gives points on this device. The
// player's house adds to the prize.
class Box_DailyChest : public BonusChest {
public:
    static Box_DailyChest* instance() { return sceneSingleton<Box_DailyChest>(); }
    static constexpr int HOUR_TO_DELAY = 18;
    Box_DailyChest();

    void started() override;
    void UpdateProgress();
    void OnBonusTimeSynced();

    Ref<UI_Image> imgHouse;
    Ref<UI_ProgressBar> progressBar;
    Ref<FontSelector> txtPoints;

protected:
    UI_Image* Image() const override { return imgHouse; }
    bool HasPoints() const override;
    void AskForPoints() override;
    void Opened() override;
};

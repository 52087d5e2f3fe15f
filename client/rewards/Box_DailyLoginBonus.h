#pragma once
#include "client/catalogue/OV_DailyLogin.h"
#include "client/platform/Box_FacebookWrapper.h"

class DailyLoginItem;

// The calendar of the first thirty days. Whoever comes to the hub 24 hours after the last gift takes the next.
class Box_DailyLoginBonus : public Box_FacebookWrapper {
public:
    static Box_DailyLoginBonus* instance() { return sceneSingleton<Box_DailyLoginBonus>(); }

    using HUDBox::Show;
    void CheckDailyLogin();
    void Show() override;
    void onClaimBonus();

    Ref<SceneObject> parentItems;
    std::string configDailyLoginBonus;  // the file with the days
    Ref<UI_Button> btnClaimBonus;
    Refs<DailyLoginItem> itemsList;
    Ref<DailyLoginItem> curBonusItem;
    std::shared_ptr<OV_DailyLogin> dailyLogin;  // today's; none: the calendar is over

private:
    Routine ShowWhenFree();
    Task<> runClaimBonus();
    Task<> GoToNextDay(int index);
    static void ResetVideos();

    bool bClaiming = false, bTicking = false;
};

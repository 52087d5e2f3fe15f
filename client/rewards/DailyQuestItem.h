/*
 * A row of the quest list with progress, rewards and a claim button, whose state follows the
 * counters of DailyQuestManager.
 */
#pragma once
#include "client/catalogue/OV_DailyQuest.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"
#include "client/ui/UI_ProgressBar.h"

class DailyQuestItem : public PoolObject {
public:
    void Initialise(const OV_DailyQuest& quest);
    void onClaim();
    void callbackClaim(const std::string& id, std::int64_t day, const WebRequest& request);

    Ref<UI_Button> btnClaim;
    Ref<SceneObject> objProgressBar, objTick, objGems;
    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtTitle, txtStatus, txtCredits, txtGems;
    Ref<UI_ProgressBar> progressBar;
    /* callbackClaim compares its id with that of the claim, to tell whether the row still shows
       that quest. */
    OV_DailyQuest dailyQuest;

private:
    void ShowAsClaimed();
};

/*
 * A row for one claimed reward that sends a tap upwards with itself as the argument, so that the
 * receiver can read claimedReward.
 */
#pragma once
#include "client/catalogue/OV_ClaimedReward.h"
#include "client/text/FontSelector.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Image.h"

class MyRewardItem : public PoolObject {
public:
    void Initialise(const OV_ClaimedReward& claimedReward);
    void onItemClicked() { object().callUpwards("OnAvaterItemClicked", this); }

    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtTitle, txtDate;
    Ref<SceneObject> objTick;  // delivered
    OV_ClaimedReward claimedReward;
};

#pragma once
#include "engine/engine.h"

class OV_AdsManager : public Script {
public:
    static OV_AdsManager* instance() { return sceneSingleton<OV_AdsManager>(); }

    // False: none is ready. At its end the listener gets "OnRewardedVideoCompleted": 0 failed, 1 skipped, 2 finished.
    bool ShowRewardedVideoAds(SceneObject& listener);
    void ShowInterstitialAds();
};

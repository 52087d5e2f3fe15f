#include "client/platform/OV_AdsManager.h"

SCRIPT(OV_AdsManager, Script)

bool OV_AdsManager::ShowRewardedVideoAds(SceneObject&) { NOT_BUILT(false); }
void OV_AdsManager::ShowInterstitialAds() { NOT_BUILT(); }

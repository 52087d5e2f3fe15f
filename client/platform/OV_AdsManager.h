#pragma once
#include "engine/device/ads.h"
#include "engine/engine.h"
#include "engine/storage/json.h"

// Rewarded videos, and between two visits of the lobby an advertisement: the service's, or one of our own.
class OV_AdsManager : public Script, private AdsListener {
public:
    static OV_AdsManager* instance() { return sceneSingleton<OV_AdsManager>(); }

    // False: none is ready. At its end the listener gets "OnRewardedVideoCompleted": 0 failed, 1 skipped, 2 finished.
    bool ShowRewardedVideoAds(SceneObject& listener);
    bool IsRewardedVideoReady() const { return true; }  // ShowRewardedVideoAds tells
    void ShowInterstitialAds();
    void RequestRewardBasedVideo() { client().log("Requesting reward based videos!"); }
    void RequestInterstitial() { client().log("Requesting interstitial Ads!"); }
    // Our own, one after the other, each as often as the configuration allows.
    void ShowLocalAds();

    void started() override;
    void destroyed() override;

    std::string androidGameId, placementRewardedVideo = "rewardedVideo";
    bool testMode = false;
    Json cachedAdsList = Json::array();

private:
    void adsReady(const std::string& placement) override;
    void adsFailed(const std::string& message) override;
    void adsStarted(const std::string& placement) override;
    void adsFinished(const std::string& placement, VideoOutcome) override;

    Ref<SceneObject> listener;  // while its video runs
};

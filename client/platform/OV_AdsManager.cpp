#include "client/platform/OV_AdsManager.h"

#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Profile.h"
#include "client/platform/Box_InterstitialAds.h"
#include "engine/device/device.h"

SCRIPT(OV_AdsManager, Script, androidGameId, placementRewardedVideo, testMode)

void OV_AdsManager::started() {
    OV_Advertisement::CacheAdvertisements({"updated_at", "desc", 0, 20,
                                           "title, desc_short, store_links, images.icon_url_100, "
                                           "images.banner_landscape_url_500, , images.banner_portrait_url_500"})
        .letGo();
    RequestRewardBasedVideo();
    RequestInterstitial();
    auto& service = *client().device->ads;
    if (!service.supported()) return;
    client().log("Advertisements of " + androidGameId + ", test mode " + (testMode ? "enabled" : "disabled"));
    service.open(androidGameId, testMode, *this);
    service.load(placementRewardedVideo);
}

void OV_AdsManager::destroyed() { client().device->ads->close(); }

bool OV_AdsManager::ShowRewardedVideoAds(SceneObject& asking) {
    auto& service = *client().device->ads;
    if (!service.ready(placementRewardedVideo)) return false;
    listener = &asking;
    client().log("Showing rewarded video : " + placementRewardedVideo);
    service.show(placementRewardedVideo);
    return true;
}

void OV_AdsManager::ShowInterstitialAds() {
    auto& service = *client().device->ads;
    if (service.ready("")) {
        service.show("");
        client().log("Showing an advertisement of the service");
    } else {
        ShowLocalAds();
        client().log("Showing an advertisement of our own");
    }
}

void OV_AdsManager::ShowLocalAds() {
    if (cachedAdsList.empty()) return;
    const int count = static_cast<int>(cachedAdsList.size());
    if (OV_Profile::CurAds >= count) OV_Profile::CurAds = 0;
    const int most = the<MyConfigurationsManager>().CountPerAds();
    while (OV_Profile::CurAds < count) {
        const OV_Advertisement advertisement(cachedAdsList[static_cast<std::size_t>(OV_Profile::CurAds)]);
        OV_Profile::CurAds = OV_Profile::CurAds + 1;
        if (advertisement.IsInstalled() || OV_Profile::GetAdsShowedCount(advertisement.my_id) >= most) continue;
        OV_Profile::AddAdsShowedCount(advertisement.my_id);
        the<Box_InterstitialAds>().Show(advertisement);
        return;
    }
}

// ---- reports of the service

void OV_AdsManager::adsReady(const std::string& placement) { client().log("Ads ready to show : " + placement); }
void OV_AdsManager::adsFailed(const std::string& message) { client().log("Ads Error: " + message); }
void OV_AdsManager::adsStarted(const std::string& placement) { client().log("Ads Started: " + placement); }

// An advertisement between two visits is not what the listener has asked for.
void OV_AdsManager::adsFinished(const std::string& placement, VideoOutcome outcome) {
    static constexpr const char* outcomes[] = {"The ad did not finish due to an error.", "Ads skipped!.",
                                               "Ads finished and give rewards to the user!."};
    client().log("Ads Finished: " + placement);
    client().log(outcomes[static_cast<int>(outcome)]);
    if (placement != placementRewardedVideo || !listener) return;
    std::exchange(listener, {})->call("OnRewardedVideoCompleted", static_cast<int>(outcome));
}

#include "client/platform/OV_Advertisement.h"

#include "client/core/OV_Config.h"

Task<WebRequest> OV_Advertisement::IncreaseInterstitialViewCount(std::string advertisement_id, RequestCallback callback,
                                                                 bool bShowErrorToast) {
    return request("IncreaseInterstitialViewCount")
        .post(path("/ads_campaigns/advertisements/{}/interstitial_ads/increase_view_count", advertisement_id),
              {{"campaign_id", OV_Config::instance()->campaignConfig.ID}}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Advertisement::IncreaseInterstitialClickCount(std::string advertisement_id,
                                                                  RequestCallback callback, bool bShowErrorToast) {
    return request("IncreaseInterstitialClickCount")
        .post(path("/ads_campaigns/advertisements/{}/interstitial_ads/increase_click_count", advertisement_id),
              {{"campaign_id", OV_Config::instance()->campaignConfig.ID}}, callback, bShowErrorToast);
}

#include "client/platform/OV_Advertisement.h"

#include "client/core/Fields.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Profile.h"
#include "client/core/Paging.h"
#include "client/platform/OV_AdsManager.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/text/MMText.h"

void OV_Advertisement::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "desc_short", desc_short, "store_links", store_links, "images", images, "bundle_id", bundle_id);
    const bool bMyanmar = languageCode == "mm";
    localised_description_short = OV_Utility::ParseString(desc_short, bMyanmar ? "mm" : "en");
    if (bMyanmar)
        localised_description_short =
            MMText::processText(localised_description_short, MMText::TEXT_UNICODE, true, true);
}

std::string OV_Advertisement::GetDownloadLink() const { return OV_Utility::ParseString(store_links, "playstore"); }
bool OV_Advertisement::IsInstalled() const {
    return GetDownloadLink().empty() || OV_NativeWrapper::IsAppInstalled(bundle_id);
}

// ---- lists

static const CampaignConfig& campaign() { return OV_Config::instance()->campaignConfig; }

Task<WebRequest> OV_Advertisement::LoadAdvertisements(std::string order_by, std::string order, int page_index,
                                                      int count_per_page, std::string fields, RequestCallback callback,
                                                      bool bShowErrorToast) {
    return request("LoadAdvertisements")
        .get("/ads_campaigns/advertisements",
             Paging{order_by, order, page_index, count_per_page, fields}.with(
                 {{"campaign_id", campaign().ID}, {"campaign_key", campaign().Key}}),
             callback, bShowErrorToast);
}

Task<WebRequest> OV_Advertisement::CacheAdvertisements(std::string order_by, std::string order, int page_index,
                                                       int count_per_page, std::string fields, RequestCallback callback,
                                                       bool) {
    auto loading = LoadAdvertisements(order_by, order, page_index, count_per_page, fields, {}, true);
    const WebRequest reply = co_await std::move(loading);
    auto caching = callbackAdvertisements(reply);
    co_await std::move(caching);
    if (callback) callback(reply);
    co_return reply;
}

Task<> OV_Advertisement::callbackAdvertisements(WebRequest reply) {
    Json list = Json::array();
    if (reply.responseCode == 200) {
        auto reading = LoadJArrayAsync(reply.text);
        const Json all = co_await std::move(reading);
        for (auto& record : all) {
            const std::string bundle_id = OV_Utility::ParseString(record, "bundle_id");
            if (bundle_id != OV_Config::instance()->BundleID && !OV_NativeWrapper::IsAppInstalled(bundle_id))
                list.push_back(record);
        }
        OV_Profile::CachedAds = list.dump();
        std::shuffle(list.begin(), list.end(), client().random);
    } else {
        list = parseJson(OV_Profile::CachedAds());
        if (!list.is_array()) {
            client().log("No advertisements were saved");
            co_return;
        }
    }
    if (auto* ads = OV_AdsManager::instance()) ads->cachedAdsList = std::move(list);
}

// ---- counters

static Task<WebRequest> count(const char* label, std::string path, RequestCallback callback, bool bShowErrorToast) {
    return OV_Resource::request(label).post(path, {{"campaign_id", campaign().ID}}, callback, bShowErrorToast);
}
Task<WebRequest> OV_Advertisement::IncreaseInterstitialViewCount(std::string advertisement_id, RequestCallback callback,
                                                                 bool bShowErrorToast) {
    return count("IncreaseInterstitialViewCount",
                 path("/ads_campaigns/advertisements/{}/interstitial_ads/increase_view_count", advertisement_id),
                 callback, bShowErrorToast);
}
Task<WebRequest> OV_Advertisement::IncreaseInterstitialClickCount(std::string advertisement_id,
                                                                  RequestCallback callback, bool bShowErrorToast) {
    return count("IncreaseInterstitialClickCount",
                 path("/ads_campaigns/advertisements/{}/interstitial_ads/increase_click_count", advertisement_id),
                 callback, bShowErrorToast);
}
Task<WebRequest> OV_Advertisement::IncreaseAdvertisementViewCount(std::string advertisement_id,
                                                                  RequestCallback callback, bool bShowErrorToast) {
    return count("IncreaseIAdvertisementViewCount",
                 path("/ads_campaigns/advertisements/{}/increase_view_count", advertisement_id), callback,
                 bShowErrorToast);
}
Task<WebRequest> OV_Advertisement::IncreaseAdvertisementlClickCount(std::string advertisement_id,
                                                                    RequestCallback callback, bool bShowErrorToast) {
    return count("IncreaseIAdvertisementClickCount",
                 path("/ads_campaigns/advertisements/{}/increase_click_count", advertisement_id), callback,
                 bShowErrorToast);
}

void OV_Campaign::SetDataFromTable(const Json& table) {
    readFields(table, "title", title, "campaign_id", campaign_id, "campaign_key", campaign_key, "advertisements",
               advertisements);
}

#include "client/platform/OV_Advertisement.h"

#include "client/core/Fields.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Profile.h"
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

static const CampaignConfig& campaign() { return the<OV_Config>().campaignConfig; }

Task<WebRequest> OV_Advertisement::LoadAdvertisements(Paging page, Reply to) {
    return request("LoadAdvertisements")
        .get("/ads_campaigns/advertisements",
             page.with({{"campaign_id", campaign().ID}, {"campaign_key", campaign().Key}}), to);
}

Task<WebRequest> OV_Advertisement::CacheAdvertisements(Paging page, Reply to) {
    auto loading = LoadAdvertisements(page);
    const WebRequest reply = co_await std::move(loading);
    auto caching = callbackAdvertisements(reply);
    co_await std::move(caching);
    if (to.callback) to.callback(reply);
    co_return reply;
}

Task<> OV_Advertisement::callbackAdvertisements(WebRequest reply) {
    Json list = Json::array();
    if (reply.responseCode == 200) {
        auto reading = LoadJArrayAsync(reply.text);
        const Json all = co_await std::move(reading);
        for (auto& record : all) {
            const std::string bundle_id = OV_Utility::ParseString(record, "bundle_id");
            if (bundle_id != the<OV_Config>().BundleID && !OV_NativeWrapper::IsAppInstalled(bundle_id))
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
    the<OV_AdsManager>().cachedAdsList = std::move(list);
}

// ---- counters

static Task<WebRequest> count(const char* label, std::string path, Reply to) {
    return OV_Resource::request(label).post(path, {{"campaign_id", campaign().ID}}, to);
}
Task<WebRequest> OV_Advertisement::IncreaseInterstitialViewCount(std::string advertisement_id, Reply to) {
    return count("IncreaseInterstitialViewCount",
                 path("/ads_campaigns/advertisements/{}/interstitial_ads/increase_view_count", advertisement_id), to);
}
Task<WebRequest> OV_Advertisement::IncreaseInterstitialClickCount(std::string advertisement_id, Reply to) {
    return count("IncreaseInterstitialClickCount",
                 path("/ads_campaigns/advertisements/{}/interstitial_ads/increase_click_count", advertisement_id), to);
}
Task<WebRequest> OV_Advertisement::IncreaseAdvertisementViewCount(std::string advertisement_id, Reply to) {
    return count("IncreaseIAdvertisementViewCount",
                 path("/ads_campaigns/advertisements/{}/increase_view_count", advertisement_id), to);
}
Task<WebRequest> OV_Advertisement::IncreaseAdvertisementlClickCount(std::string advertisement_id, Reply to) {
    return count("IncreaseIAdvertisementClickCount",
                 path("/ads_campaigns/advertisements/{}/increase_click_count", advertisement_id), to);
}

void OV_Campaign::SetDataFromTable(const Json& table) {
    readFields(table, "title", title, "campaign_id", campaign_id, "campaign_key", campaign_key, "advertisements",
               advertisements);
}

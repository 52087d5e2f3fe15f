/*
 * Shows an advertisement with the banner for the screen's orientation, and has its views and
 * clicks counted by the back-end. A count that fails goes into an offline file, and PlayerProfile
 * is marked for syncing. Show keeps the advertisement, as onDownload takes the id and the link
 * from it.
 */
#include "client/platform/Box_InterstitialAds.h"

#include "client/core/OV_Config.h"
#include "client/core/OV_OfflineCacheManager.h"
#include "client/core/OV_Utility.h"
#include "client/core/PlayerProfile.h"
#include "client/ui/UI_Image.h"
#include "engine/device/device.h"

SCRIPT(Box_InterstitialAds, HUDBox, txtTitle, imgBanner, placeholderBanner, btnDownload, btnImageDownload, onDownload)

// `flag` differs from the type for clicks: the queue files of older versions have it so.
static RequestCallback orLater(const char* type, const char* flag, const std::string& id) {
    // The id is copied, but `type` and `flag` only as pointers: they must outlive the request, as
    // literals do.
    return [=](const WebRequest& request) {
        if (request.responseCode == 200) return;
        PlayerProfile::NeedSync = true;
        // A failed click on "7" is kept with cache_type interstitial_click_count, advertisement_id
        // "7" and interstitial_download_count true.
        const Json record = {{"cache_type", type}, {"advertisement_id", id}, {flag, true}};
        OV_OfflineCacheManager::AddToOfflineCache("ads-caches.data", record.dump());
    };
}

void Box_InterstitialAds::Show(const OV_Advertisement& shown) {
    Show();
    advertisement = shown;
    const bool bLandscape = the<OV_Config>().screenOrientation == ScreenOrientation::Landscape;
    txtTitle->Text(shown.localised_title);
    imgBanner->Show(
        OV_Utility::ParseString(shown.images, bLandscape ? "banner_landscape_url_500" : "banner_portrait_url_500"),
        placeholderBanner);
    OV_Advertisement::IncreaseInterstitialViewCount(
        shown.my_id, orLater("interstitial_view_count", "interstitial_view_count", shown.my_id))
        .letGo();
}

void Box_InterstitialAds::onDownload() {
    const std::string& id = advertisement.my_id;
    // Sent before the link is opened, which can put the app in the background.
    OV_Advertisement::IncreaseInterstitialClickCount(
        id, orLater("interstitial_click_count", "interstitial_download_count", id))
        .letGo();
    client().device->open(advertisement.GetDownloadLink());
}

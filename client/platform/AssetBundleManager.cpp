/*
 * Finds bundles of picture addresses in memory, else in a saved file, else on the web. Whatever
 * gives a JSON object first goes into the map, and the listener's BundleLoaded is called with it.
 * AssetLoader is such a listener: it starts the load, places one picture and takes the bundle out
 * of the map again, while it keeps its own reference. The map is thread_local, so a bundle is
 * found only on the thread that loaded it.
 */
#include "client/platform/AssetBundleManager.h"

#include "client/core/OV_CacheManager.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/platform/Box_Download.h"
#include "client/ui/UI_Image.h"
#include "engine/web/web.h"

std::string AssetBundle::LoadAsset(const std::string& name) const { return OV_Utility::ParseString(assets, name); }

// "x/pics" with version 3 gives "x/pics3". This is the key in the map, the name for the cache and
// the first line of the saved file, so a change here orphans the files already saved.
static std::string keyOf(const std::string& url, int version) { return url + std::to_string(version); }
static std::string named(const std::string& url, int version) { return url + " : " + std::to_string(version); }

// Looks into the map only: a bundle that is merely saved counts as not loaded until
// downloadAssetBundle has read it.
AssetBundleManager::Bundle AssetBundleManager::getAssetBundle(const std::string& url, int version) {
    if (auto found = bundles.find(keyOf(url, version)); found != bundles.end()) return found->second;
    client().log("Couldn't find asset bundle : " + named(url, version));
    return nullptr;
}

// The file begins with its key: others that end alike may have the same name.
static std::string savedBundle(const std::string& key) {
    const std::string file = OV_CacheManager::HasDataExist(key) ? OV_CacheManager::LoadDataFromFile(key) : "";
    // The newline closes the key: "x3" does not accept a file that begins with "x31". A file of
    // another key counts as none, and the bundle is downloaded and saved anew.
    return file.starts_with(key + '\n') ? file.substr(key.size() + 1) : "";
}

static Task<WebRequest> download(std::string url) {
    WebRequest request;
    request.url = std::move(url);
    return fetch(std::move(request));
}

// The strings come by value because the routine goes on after its caller has returned.
Routine AssetBundleManager::downloadAssetBundle(std::string url, int version, Ref<SceneObject> listener) {
    const std::string key = keyOf(url, version);
    if (!bundles.contains(key)) {
        Json assets = parseJson(savedBundle(key));
        // An address that OV_Config does not accept can still be served from the saved file.
        // Without one, the routine ends below, with no log and no call.
        if (!assets.is_object() && OV_Config::Trusts(url)) {
            auto coming = download(url);
            const WebRequest reply = co_await std::move(coming);
            the<Box_Downloading>().Hide();
            // With any other code `assets` stays what it was, no object, and the failure is
            // logged. So is a 200 whose text is not a JSON object.
            if (reply.responseCode == 200) assets = parseJson(reply.text);
            if (assets.is_object())
                OV_CacheManager::SaveDataToFile(key, key + '\n' + reply.text);
            else
                client().log("URL : " + url + " Error : " + reply.error);
        }
        // The listener hears nothing of a failure; AssetLoader::load finds out by looking at its
        // own bundle afterwards.
        if (!assets.is_object()) co_return;
        // Another request for it may have been faster; everybody gets the same one.
        if (bundles.try_emplace(key, std::make_shared<AssetBundle>(AssetBundle{assets})).second)
            client().log("Now Asset bundle loaded! " + named(url, version));
    }
    // There is no wait between the insertion and this lookup, so the key is there and [] adds no
    // empty entry.
    if (listener) listener->call("BundleLoaded", bundles[key]);
}

void AssetBundleManager::Unload(const std::string& url, int version, bool) {
    client().log("Trying to unload bundle : " + named(url, version));
    // Only the map lets go. Whoever still holds the shared pointer keeps the bundle.
    if (bundles.erase(keyOf(url, version))) client().log("Bundle unloaded : " + url);
}

// ---- one of them

SCRIPT(AssetLoader, Script, url, version, infoText, DownloadAsset, BundleLoaded)

void AssetLoader::DownloadAsset() {
    // After a failure `bundle` is still empty, so another tap tries again; after a success it does
    // nothing.
    if (!bundle) run(load());
}
void AssetLoader::SetInfoText(const std::string& text) {
    if (infoText) infoText->text = text;
}

Routine AssetLoader::load() {
    co_await AssetBundleManager::downloadAssetBundle(url, version, &object());
    if (!bundle) SetInfoText("Download error please retry");
}

void AssetLoader::BundleLoaded(AssetBundleManager::Bundle loaded) {
    bundle = std::move(loaded);
    SetInfoText("Download Success.... ");
    auto& placed = object().addChild("ExampleObject");
    placed.add<UI_Image>().LoadImage(bundle->LoadAsset("ExampleObject"));
    // `bundle` was set above and stays valid. The next request for this address starts from the
    // saved file.
    AssetBundleManager::Unload(url, version, false);
}

#pragma once
#include "engine/engine.h"
#include "engine/storage/json.h"

// Content that is not shipped with the app: pictures by name. It holds their addresses; whoever shows one loads it.
struct AssetBundle {
    Json assets = Json::object();
    std::string LoadAsset(const std::string& name) const;  // empty: it has none of this name
};

// The bundles that were loaded, by address and version.
class AssetBundleManager {
public:
    using Bundle = std::shared_ptr<const AssetBundle>;

    static Bundle getAssetBundle(const std::string& url, int version);  // none: not loaded
    // Calls the listener's method BundleLoaded with the bundle: at once when it is there, else when it has come. A
    // failure is only logged.
    static Routine downloadAssetBundle(std::string url, int version, Ref<SceneObject> listener);
    static void Unload(const std::string& url, int version, bool allObjects);

private:
    inline static thread_local std::map<std::string, Bundle> bundles;
};

// Loads one bundle and places the picture "ExampleObject" from it. A layout says the address.
class AssetLoader : public Script {
public:
    void DownloadAsset();  // once
    void SetInfoText(const std::string& text);
    void BundleLoaded(AssetBundleManager::Bundle loaded);

    std::string url;
    int version = 1;
    Ref<Label> infoText;
    AssetBundleManager::Bundle bundle;

private:
    Routine load();
};

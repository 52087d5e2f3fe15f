#pragma once
#include <memory>
#include <string>

#include "engine/engine.h"

class Image;
struct WebRequest;

// Files in the app's own folder, named by the number of an address: downloaded pictures, usable for 150 hours, and
// texts.
class OV_CacheManager {
public:
    static std::string GetApplicationPath();
    static std::string GetLocalURL(const std::string& url);
    static bool IsFileExist(const std::string& filePath);

    // Different addresses can have the same number: the file tells whose picture it holds.
    static bool HasCachedImage(const std::string& url);
    // The file appears whole, a moment later.
    static void AddImageToCache(const std::string& url, std::shared_ptr<const Image> picture);
    static std::shared_ptr<const Image> GetImageFromCache(const std::string& url);  // of any age; none without a file
    static bool DestroyCachedImage(const std::string& url);                         // always false
    static bool ClearCachedImages();                                                // always false
    static std::shared_ptr<const Image> ScaleTexture(const Image& source, int targetWidth, int targetHeight);

    static bool HasDataExist(const std::string& url);
    static void SaveDataToFile(const std::string& url, const std::string& data);
    static void SaveDataToFile(const std::string& url, const std::string& extension, std::string bytes);  // later
    static std::string LoadDataFromFile(const std::string& url);

    static void SaveTextureToFile(std::shared_ptr<const Image> picture, const std::string& url) {
        AddImageToCache(url, std::move(picture));
    }

    // ---- what is counted for the statistics of an older back-end: one event a line, and the install
    inline static thread_local std::string strCachedCollection;
    static std::string fileName() { return GetApplicationPath() + "/engagements-caches.data"; }
    static void CacheEngagementTracking();
    static void CacheInstallTracking();
    static void ClearData();  // of the events
    static void SyncAllAnalytics() {}
    static void CallBackCheckInternet(const WebRequest& request);  // reads the events and forgets them
    static void CallBackInstallSync(const WebRequest& request);

    // Deletes every file of the folder, waiting reports included.
    static void ClearAllCaches();
};

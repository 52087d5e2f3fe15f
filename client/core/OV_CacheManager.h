#pragma once
#include <memory>
#include <string>

#include "engine/engine.h"

class Image;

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

    // Deletes every file of the folder, waiting reports included.
    static void ClearAllCaches();
};

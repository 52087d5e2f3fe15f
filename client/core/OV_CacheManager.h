#pragma once
#include <memory>
#include <string>

#include "engine/engine.h"

class Image;

// Downloaded pictures, kept as files for 150 hours.
class OV_CacheManager {
public:
    static std::string GetApplicationPath();
    static std::string GetLocalURL(const std::string& url);
    static bool HasCachedImage(const std::string& url);
    // The file appears whole or not at all, a moment later.
    static void AddImageToCache(const std::string& url, std::shared_ptr<const Image> picture);
    static std::shared_ptr<const Image> GetImageFromCache(const std::string& url);
    // Deletes every file of the folder, waiting reports included.
    static void ClearAllCaches();
};

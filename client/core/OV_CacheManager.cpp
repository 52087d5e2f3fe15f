#include "client/core/OV_CacheManager.h"

std::string OV_CacheManager::GetApplicationPath() { NOT_BUILT({}); }
std::string OV_CacheManager::GetLocalURL(const std::string&) { NOT_BUILT({}); }
bool OV_CacheManager::HasCachedImage(const std::string&) { NOT_BUILT({}); }
void OV_CacheManager::AddImageToCache(const std::string&, std::shared_ptr<const Image>) { NOT_BUILT(); }
std::shared_ptr<const Image> OV_CacheManager::GetImageFromCache(const std::string&) { NOT_BUILT({}); }
void OV_CacheManager::ClearAllCaches() { NOT_BUILT(); }

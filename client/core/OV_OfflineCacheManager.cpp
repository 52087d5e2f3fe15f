#include "client/core/OV_OfflineCacheManager.h"

SCRIPT(OV_OfflineCacheManager, Script)

void OV_OfflineCacheManager::AddToOfflineCache(const std::string&, const std::string&) { NOT_BUILT(); }
void OV_OfflineCacheManager::SyncAllOfflineCaches() { NOT_BUILT(); }

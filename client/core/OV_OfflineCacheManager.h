#pragma once
#include <string>
#include <vector>

#include "client/core/OV_CacheManager.h"
#include "client/core/OV_Resource.h"

// Reports that wait in files until the next start with a session and a connection.
class OV_OfflineCacheManager : public Script {
public:
    static OV_OfflineCacheManager* instance() { return sceneSingleton<OV_OfflineCacheManager>(); }

    // In the order in which they are sent.
    std::vector<std::string> fileNames{"level-caches.data", "event-caches.data", "ads-caches.data",
                                       "player-key-value-caches.data"};

    // Queues one JSON record, unless the file holds it already; works in the background. Set PlayerProfile::NeedSync
    // before.
    static void AddToOfflineCache(const std::string& fileName, const std::string& strData);
    void SyncAllOfflineCaches();
    virtual void CallBackSyncOfflineCachesCheckInternet(const WebRequest& reply);  // goes on when it is there
    virtual void callbackPlayerScores(const WebRequest&) {}
    static void ClearData();  // what waits is forgotten

    // The files of OV_CacheManager, by the same names.
    static bool IsFileExist(const std::string& path) { return OV_CacheManager::IsFileExist(path); }
    static std::string GetApplicationPath() { return OV_CacheManager::GetApplicationPath(); }
    static bool HasDataExist(const std::string& url) { return OV_CacheManager::HasDataExist(url); }
    static void SaveDataToFile(const std::string& url, const std::string& data) {
        OV_CacheManager::SaveDataToFile(url, data);
    }
    static std::string LoadDataFromFile(const std::string& url) { return OV_CacheManager::LoadDataFromFile(url); }

private:
    Routine replay();
};

class OV_OfflineCacheManagerExtended : public OV_OfflineCacheManager {};

/*
 * Keeps reports in text files, one JSON record per line, and sends them later. AddToOfflineCache
 * starts add, which appends in the background under a mutex. SyncAllOfflineCaches tests the
 * connection, and its callback runs replay, which waits for pending additions, sends each record
 * by its type, empties the files and fetches the scores. The counter adding links the two sides.
 */
#include "client/core/OV_OfflineCacheManager.h"

#include <mutex>
#include <sstream>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/contests/OV_LevelScore.h"
#include "client/core/OV_CacheManager.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/core/PlayerProfile.h"
#include "client/platform/OV_Advertisement.h"
#include "client/ui/Notices.h"
#include "engine/storage/files.h"

SCRIPT(OV_OfflineCacheManager, Script, fileNames)
SCRIPT(OV_OfflineCacheManagerExtended, OV_OfflineCacheManager)

// Every record is a line that ends with a comma.
static std::vector<std::string> recordsOf(const std::string& path) {
    std::vector<std::string> records;
    std::istringstream file(readFile(path));
    // Cuts off the comma that append put there. The test for an empty line keeps size() - 1 from
    // wrapping around.
    for (std::string line; std::getline(file, line);)
        records.push_back(line.substr(0, line.empty() ? 0 : line.size() - 1));
    return records;
}

// Answers the line for the log.
static std::string append(const std::string& path, const std::string& record) {
    // A record counts as present when an old line contains it, so the same report isn't queued
    // twice.
    for (auto& old : recordsOf(path))
        if (!old.empty() && old.find(record) != std::string::npos)
            return "Field already in there! " + old + " : " + record;
    writeFile(path, readFile(path) + record + ",\n");
    return "Writing new field! " + record;
}

// Held by whoever works on this client's files.
static thread_local const std::shared_ptr<std::mutex> files = std::make_shared<std::mutex>();
static thread_local int adding = 0;

// Takes its texts by value, because the coroutine can outlive the strings of its caller.
static Task<> add(std::string path, std::string record) {
    // Counts this addition for as long as the coroutine lives; the destructor lowers the count
    // even when the work throws, otherwise replay would wait forever.
    struct Counted {
        Counted() { ++adding; }
        ~Counted() { --adding; }
    } counted;
    if (OV_CacheManager::IsFileExist(path)) client().log("File Already exist " + path);
    // The mutex pointer is copied here because files is thread_local: work on another thread that
    // named it directly would lock a different mutex.
    auto work = inBackground([path = std::move(path), record = std::move(record), lock = files] {
        const std::lock_guard held(*lock);
        return append(path, record);
    });
    client().log(co_await std::move(work));
}

void OV_OfflineCacheManager::AddToOfflineCache(const std::string& fileName, const std::string& strData) {
    const std::string path = OV_CacheManager::GetApplicationPath() + "/" + fileName;
    OV_Config::Log("Caching data to file : " + path);
    add(path, strData).letGo();
}

// Picks the service call by cache_type; a record of another type is passed over. The advertisement
// id stands beside data in the record, not inside it.
static void send(const Json& record) {
    const std::string type = OV_Utility::ParseString(record, "cache_type");
    const Json data = OV_Utility::ParseHashtable(record, "data");
    const std::string advertisement = OV_Utility::ParseString(record, "advertisement_id");
    if (type == "level_scores" || type == "level_scores_custom")
        OV_LevelScore(data).UpdateScoreWithCustomData(false);
    else if (type == "player_key_value")
        OV_Player::UpdateCustomData("me", OV_Utility::ParseString(data, "key_value_data_field"),
                                    OV_Utility::ParseString(data, "data"))
            .letGo();
    else if (type == "interstitial_view_count")
        OV_Advertisement::IncreaseInterstitialViewCount(advertisement).letGo();
    else if (type == "interstitial_click_count")
        OV_Advertisement::IncreaseInterstitialClickCount(advertisement).letGo();
}

void OV_OfflineCacheManager::SyncAllOfflineCaches() {
    if (!PlayerProfile::NeedSync || !OV_User::LoggedIn()) return;
    OV_Resource::CheckInternetConnection(
        answerTo(this, &OV_OfflineCacheManager::CallBackSyncOfflineCachesCheckInternet).veiled())
        .letGo();
}

// Any code but 200 leaves the files and NeedSync as they are, so a later sync can try again.
void OV_OfflineCacheManager::CallBackSyncOfflineCachesCheckInternet(const WebRequest& reply) {
    if (reply.responseCode == 200)
        run(replay());
    else
        client().log("No internet connection!");
}

// Empties the files but doesn't delete them. Being static, it gets their names through the
// script's instance.
void OV_OfflineCacheManager::ClearData() {
    for (auto& name : the<OV_OfflineCacheManager>().fileNames)
        writeFile(OV_CacheManager::GetApplicationPath() + "/" + name, "");
}

Routine OV_OfflineCacheManager::replay() {
    // A record still being written would be wiped unsent by ClearData. After this wait nothing
    // suspends the routine, so no other coroutine of this thread can start an addition between
    // reading and clearing.
    const until written{[] { return adding == 0; }};
    co_await written;
    for (auto& name : fileNames) {
        const std::string path = OV_CacheManager::GetApplicationPath() + "/" + name;
        for (auto& text : recordsOf(path)) {
            const Json record = OV_Resource::LoadJObject(text);
            // An empty record is only logged; the loop goes on with the rest.
            if (record.empty()) client().log("Cache parsing error");
            send(record);
        }
    }
    ClearData();  // nothing has left yet: requests go out with the next frame
    OV_LevelScore::GetPlayerScores(answerTo(this, &OV_OfflineCacheManager::callbackPlayerScores).veiled());
    PlayerProfile::NeedSync = false;
}

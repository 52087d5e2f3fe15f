#include <fcntl.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_CacheManager.h"
#include "client/core/OV_OfflineCacheManager.h"
#include "client/core/PlayerProfile.h"
#include "client/core/UrlShortener.h"
#include "engine/drawing/image.h"
#include "engine/storage/files.h"
#include "tests/support/Phone.h"

// Processes that are killed while they write one file over and over.
TEST(Files, AreWholeWheneverTheProcessIsKilled) {
    std::string folder = testing::TempDir() + "filesXXXXXX";
    const std::string path = mkdtemp(folder.data()) + std::string("/picture.png");
    // A whole file must be there from the start, since the first writer may be killed before it
    // has finished anything.
    writeFile(path, "end");
    for (int i = 0; i < 30; ++i) {
        const pid_t writer = fork();
        // The child never leaves this loop, so it cannot run on into the rest of the tests. The
        // text ends in "end" at every length, so a file cut short gives itself away.
        if (writer == 0)
            for (std::size_t length = 100'000;; length += 50'000)
                writeFile(path, std::string(length % 1'000'000, 'x') + "end");
        // Waits from 3 milliseconds up to 23.3 in the last round (3000 + 29 * 700 microseconds),
        // so that the kill falls at different points of a write.
        usleep(static_cast<useconds_t>(3000 + i * 700));
        kill(writer, SIGKILL);
        // The writer must be gone before the file is read, and waiting also clears away the
        // finished process.
        waitpid(writer, nullptr, 0);
        EXPECT_TRUE(readFile(path).ends_with("end"));
    }
    std::filesystem::remove_all(folder);
}

// Makes an opaque picture of scattered colours that differs with the number given. A plain one
// would pack into a very small png, and the cache does not count tiny files.
static std::shared_ptr<const Image> picture(std::uint32_t colour) {
    std::vector<std::uint32_t> pixels(100 * 100);
    for (std::size_t i = 0; i < pixels.size(); ++i)
        pixels[i] = 0xFF000000 | (colour ^ static_cast<std::uint32_t>(i * 2654435761u >> 8));
    return std::make_shared<Image>(100, 100, pixels);
}

TEST(PictureCache, FacesAreNotMixedUp) {
    // Addresses that end alike often have the same number, and so the same file.
    const std::string end = "/abcdefghijklmnopqrstuvwxyz0123456789.png";
    const std::string mine = "https://faces.example/1" + end, other = "https://faces.example/2" + end;
    // The rest proves nothing unless both addresses really come to the same number.
    ASSERT_EQ(UrlShortener::Decode(mine), UrlShortener::Decode(other));

    Phone phone;
    phone.does([&] { OV_CacheManager::AddImageToCache(mine, picture(1)); });
    phone.waits(0.5);
    phone.does([&] {
        EXPECT_TRUE(OV_CacheManager::HasCachedImage(mine));
        EXPECT_FALSE(OV_CacheManager::HasCachedImage(other));
        EXPECT_EQ(OV_CacheManager::GetImageFromCache(other), nullptr);
        // The second picture must not push out the first, although their numbers are equal; both
        // are compared pixel by pixel below.
        OV_CacheManager::AddImageToCache(other, picture(2));
    });
    phone.waits(0.5);
    phone.does([&] {
        ASSERT_TRUE(OV_CacheManager::HasCachedImage(mine));
        ASSERT_TRUE(OV_CacheManager::HasCachedImage(other));
        EXPECT_EQ(OV_CacheManager::GetImageFromCache(mine)->pixels(), picture(1)->pixels());
        EXPECT_EQ(OV_CacheManager::GetImageFromCache(other)->pixels(), picture(2)->pixels());
    });
}

TEST(PictureCache, OldAndTinyFilesDoNotCount) {
    Phone phone;
    phone.does([] {
        const std::string url = "https://faces.example/old", path = OV_CacheManager::GetLocalURL(url);
        const std::string file = picture(1)->png();
        const auto written = [&](int hoursAgo) {
            writeFile(path, file);
            const auto then = std::chrono::system_clock::to_time_t(client().utc() - std::chrono::hours(hoursAgo));
            // The extra second makes up for the fraction that to_time_t may drop, so a file of 150
            // hours stays just within the limit. The times are set after writing, because writing
            // renews them.
            const timespec times[2] = {{then + 1, 0}, {then + 1, 0}};
            utimensat(AT_FDCWD, path.c_str(), times, 0);
            return OV_CacheManager::HasCachedImage(url);
        };
        EXPECT_TRUE(written(150));
        EXPECT_FALSE(written(151));
        // An old file is passed over but stays on disk, whereas the unreadable one below is
        // deleted.
        EXPECT_TRUE(std::filesystem::exists(path));
        writeFile(path, std::string(1000, 'x'));
        EXPECT_FALSE(OV_CacheManager::HasCachedImage(url));
        EXPECT_FALSE(std::filesystem::exists(path));
    });
}

TEST(OfflineQueue, IsSentOnceAfterTheNextStart) {
    Phone phone;
    std::vector<std::string> sent;
    bool connected = false;
    phone.stage().services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        // The heartbeat tells the client whether it is connected; 502 keeps the queue waiting.
        if (request.url.find("/heartbeats/") != std::string::npos) return BackEnd::Answer{connected ? 200 : 502, "{}"};
        if (request.url.find("/interstitial_ads/") != std::string::npos)
            sent.push_back(request.url.substr(request.url.find("/v1")));
        return {};
    };
    phone.does([] {
        GlobalVariables::advertisingId = "a phone";
        OV_Auth::LoginAsGuest().letGo();
    });
    phone.waitsUntil([] { return OV_User::LoggedIn(); });

    const std::string view = R"({"cache_type":"interstitial_view_count", "advertisement_id":"ad1"})";
    phone.does([&] {
        PlayerProfile::NeedSync = true;
        OV_OfflineCacheManager::AddToOfflineCache("ads-caches.data", view);
        // The same view is added twice on purpose: the file is expected to hold it once, and it is
        // sent once.
        OV_OfflineCacheManager::AddToOfflineCache("ads-caches.data", view);
        OV_OfflineCacheManager::AddToOfflineCache("event-caches.data", R"({"cache_type":"analytics_event"})");
    });
    phone.waits(0.1);
    // Dies without a proper end, so whatever is sent later must have been on disk already.
    phone.dies();
    phone.restarts();
    const auto syncs = [&] {
        phone.does([] { OV_OfflineCacheManager::instance()->SyncAllOfflineCaches(); });
        phone.waits(1);
    };
    syncs();
    EXPECT_TRUE(sent.empty());
    phone.does([&] {
        // A sync without a connection must leave both the flag and the file as they were for the
        // next try.
        EXPECT_TRUE(PlayerProfile::NeedSync);
        EXPECT_EQ(readFile(client().dataFolder + "/ads-caches.data"), view + ",\n");
    });
    connected = true;
    syncs();
    // The second sync finds the queue empty; were the entry still there, it would be sent twice.
    syncs();
    EXPECT_EQ(sent,
              std::vector<std::string>{"/v1/ads_campaigns/advertisements/ad1/interstitial_ads/increase_view_count"});
    phone.does([] { EXPECT_FALSE(PlayerProfile::NeedSync); });
}

TEST(OfflineQueue, OutlivesAKillAtAnyMoment) {
    Phone phone;
    int sent = 0;
    phone.stage().services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        if (request.url.find("/heartbeats/") != std::string::npos) return BackEnd::Answer{200, "{}"};
        if (request.url.find("/interstitial_ads/") != std::string::npos) ++sent;
        return {};
    };
    phone.does([] { OV_Auth::LoginAsGuest().letGo(); });
    phone.waitsUntil([] { return OV_User::LoggedIn(); });
    // Does not wait, so that the caller chooses how far the sync gets before the phone dies.
    const auto replays = [&] {
        phone.does([] {
            PlayerProfile::NeedSync = true;
            OV_OfflineCacheManager::instance()->SyncAllOfflineCaches();
        });
    };
    for (int moment = 0; moment < 6; ++moment) {
        sent = 0;
        phone.does([] {
            OV_OfflineCacheManager::AddToOfflineCache(
                "ads-caches.data", R"({"cache_type":"interstitial_view_count", "advertisement_id":"ad1"})");
        });
        phone.waits(0.2);
        replays();
        // From none to five slices of the stage's time, to stop the sync at a different step in
        // each round.
        phone.waits(moment * Stage::slice);
        phone.dies();
        phone.restarts();
        replays();
        phone.waits(1);
        // Counts both lives of the app together: 0 would be a view lost in the kill, 2 one sent
        // again after it.
        EXPECT_EQ(sent, 1) << "killed after " << moment << " steps";
    }
}

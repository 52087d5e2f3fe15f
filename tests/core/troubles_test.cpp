#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>
#include <filesystem>

#include "client/core/BaseProfile.h"
#include "engine/engine.h"
#include "engine/storage/LogFile.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"

// While it lives, a file takes 32 KB and no more.
class FullDisk {
public:
    FullDisk() {
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &before_);
        const rlimit little{32768, before_.rlim_max};
        setrlimit(RLIMIT_FSIZE, &little);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before_); }

private:
    rlimit before_{};
};

// What an ordinary year brings.
class Troubles : public testing::Test {
protected:
    Troubles() {
        std::string name = testing::TempDir() + "troublesXXXXXX";
        folder = mkdtemp(name.data());
        opens();
    }
    ~Troubles() override { std::filesystem::remove_all(folder); }
    void opens() {
        client_.settings.reset();
        client_.settings = std::make_unique<Settings>(folder + "/settings");
    }
    long logged(const std::string& start) const {
        return std::count_if(client_.lines.begin(), client_.lines.end(), [&](auto& l) { return l.starts_with(start); });
    }
    Client client_;
    std::string folder;
};

TEST_F(Troubles, AFullDiskCostsOnlyWhatIsSetMeanwhile) {
    const std::string large(50'000, 'x');
    BaseProfile::SetStringValue("kept", "before");
    bool written = true;
    {
        FullDisk disk;
        opens();
        BaseProfile::SetStringValue("text", large);
        BaseProfile::SetSecretValue("token", large);
        written = writeFile(folder + "/file", large);
    }
    EXPECT_FALSE(written);
    EXPECT_FALSE(std::filesystem::exists(folder + "/file"));
    EXPECT_EQ(BaseProfile::GetStringValue("kept"), "before");
    EXPECT_EQ(BaseProfile::GetStringValue("text").size(), large.size());
    EXPECT_EQ(BaseProfile::GetStringValue("token").size(), large.size());
    EXPECT_EQ(logged("Settings are lost"), 1);
    BaseProfile::SetIntValue("later", 3);
    opens();
    EXPECT_EQ(BaseProfile::GetStringValue("kept"), "before");
    EXPECT_EQ(BaseProfile::GetStringValue("text"), "");
    EXPECT_EQ(BaseProfile::GetIntValue("later"), 3);
}

TEST_F(Troubles, DamagedSettingsArePutAside) {
    BaseProfile::SetIntValue("old", 1);
    client_.settings.reset();
    const std::string file = folder + "/settings", whole = readFile(file);
    for (const auto& damaged : {std::string(5000, 'x'), whole.substr(0, 4096) + std::string(4096, 'x')}) {
        client_.settings.reset();
        std::filesystem::remove(file + "-wal");  // which holds the latest pages once more
        writeFile(file, damaged);
        opens();
        EXPECT_EQ(BaseProfile::GetIntValue("old"), 0);
        BaseProfile::SetIntValue("new", 2);
        opens();
        EXPECT_EQ(BaseProfile::GetIntValue("new"), 2);
        EXPECT_TRUE(readFile(file + ".damaged") == damaged);
    }
}

TEST_F(Troubles, ADayOfSleepDoesNotCount) {
    client_.startedAt -= std::chrono::hours(25);  // so long ago, of which the frames saw nothing
    client_.frame(0.05);
    EXPECT_LT(std::chrono::abs(std::chrono::system_clock::now() - client_.utc()), std::chrono::seconds(5));
}

TEST_F(Troubles, TheLogStaysSmallAndPrivate) {
    const std::string path = folder + "/log";
    {
        LogFile log(path);
        for (int i = 0; i < 4000; ++i) log.write({}, std::string(500, 'x') + "\n" + std::to_string(i));
    }
    LogFile(path).write({}, "the last");
    EXPECT_TRUE(readFile(path).ends_with("x 3999\n1970-01-01 00:00:00 the last\n"));
    for (auto& file : {path, path + ".old"}) {
        EXPECT_LT(std::filesystem::file_size(file), 600'000u);
        EXPECT_EQ(std::filesystem::status(file).permissions(),
                  std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    }
}

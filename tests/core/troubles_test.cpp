/*
 * Puts the client through mishaps: a full disk, damaged files, a long sleep, a log that grows,
 * hooks that throw and scenes that replace one another. The storage tests open the same folder
 * again and again, so that they see what has really been saved. For the hooks, the script Faulty
 * is added twice to one client: the first throws in a chosen hook, the second notes which hooks it
 * still reached. In both halves the lines the client logs serve as evidence that the trouble was
 * noticed.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <set>

#include "client/core/BaseProfile.h"
#include "client/core/OV_Config.h"
#include "engine/engine.h"
#include "engine/scene/event.h"
#include "engine/storage/LogFile.h"
#include "engine/storage/files.h"
#include "engine/storage/list.h"
#include "engine/storage/settings.h"
#include "tests/support/FullDisk.h"
#include "tests/support/Phone.h"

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
        // Closes the old settings before the same file is opened again, so that two never hold it
        // at once.
        client_.settings.reset();
        client_.settings = std::make_unique<Settings>(folder + "/settings");
    }
    // Counts the lines of the client's log that begin with the given text.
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
        // The disk is full until the end of this block. The settings are opened anew inside it, so
        // they meet the trouble from the beginning.
        FullDisk disk;
        opens();
        BaseProfile::SetStringValue("text", large);
        BaseProfile::SetSecretValue("token", large);
        written = writeFile(folder + "/file", large);
    }
    EXPECT_FALSE(written);
    // A write that fails leaves no half file behind.
    EXPECT_FALSE(std::filesystem::exists(folder + "/file"));
    EXPECT_EQ(BaseProfile::GetStringValue("kept"), "before");
    // What could not be saved can still be read until the settings are next opened.
    EXPECT_EQ(BaseProfile::GetStringValue("text").size(), large.size());
    EXPECT_EQ(BaseProfile::GetStringValue("token").size(), large.size());
    // One line for the whole trouble, although several values were lost.
    EXPECT_EQ(logged("Settings are lost"), 1);
    BaseProfile::SetIntValue("later", 3);
    opens();
    // After the reopening the earlier value is there, the one set on the full disk is not, and the
    // one set afterwards is, so saving works again once there is room.
    EXPECT_EQ(BaseProfile::GetStringValue("kept"), "before");
    EXPECT_EQ(BaseProfile::GetStringValue("text"), "");
    EXPECT_EQ(BaseProfile::GetIntValue("later"), 3);
}

TEST_F(Troubles, DamagedSettingsArePutAside) {
    BaseProfile::SetIntValue("old", 1);
    // Closed, so that the file is complete when it is read as the whole one.
    client_.settings.reset();
    const std::string file = folder + "/settings", whole = readFile(file);
    // The first is rubbish from its first byte. The second begins with 4096 bytes as they should
    // be, so the beginning alone does not give it away.
    for (const auto& damaged : {std::string(5000, 'x'), whole.substr(0, 4096) + std::string(4096, 'x')}) {
        client_.settings.reset();
        std::filesystem::remove(file + "-wal");  // which holds the latest pages once more
        writeFile(file, damaged);
        opens();
        // Damaged settings read as if nothing had been set, and the values set next are saved in a
        // new file.
        EXPECT_EQ(BaseProfile::GetIntValue("old"), 0);
        BaseProfile::SetIntValue("new", 2);
        opens();
        EXPECT_EQ(BaseProfile::GetIntValue("new"), 2);
        // The damaged file is kept byte for byte. In the second round its copy takes the place of
        // the first.
        EXPECT_TRUE(readFile(file + ".damaged") == damaged);
    }
}

TEST_F(Troubles, DamagedListsArePutAside) {
    const std::string file = folder + "/prizes", whole = "[{\"amount\": 5000}]";
    // A missing file is an empty list and no damage: the count at the end allows for one logged
    // line only.
    EXPECT_EQ(readList(file), Json::array());
    writeFile(file, whole);
    EXPECT_EQ(readList(file).size(), 1u);
    writeFile(file, "x" + whole);
    EXPECT_EQ(readList(file), Json::array());
    EXPECT_EQ(readFile(file + ".damaged"), "x" + whole);
    // The file was moved and not copied, so the next reading finds none instead of the same
    // damage.
    EXPECT_FALSE(std::filesystem::exists(file));
    EXPECT_EQ(logged("A damaged file"), 1);
}

TEST_F(Troubles, ADayOfSleepDoesNotCount) {
    client_.startedAt -= std::chrono::hours(25);  // so long ago, of which the frames saw nothing
    // The frames add up to 0.05 s while 25 hours have gone by, so utc() must follow the system's
    // clock and not the sum of the frames.
    client_.frame(0.05);
    EXPECT_LT(std::chrono::abs(std::chrono::system_clock::now() - client_.utc()), std::chrono::seconds(5));
}

TEST_F(Troubles, TheLogStaysSmallAndPrivate) {
    const std::string path = folder + "/log";
    {
        LogFile log(path);
        // 4000 entries of more than 500 bytes are over 2 MB, far beyond the two files of less than
        // 600,000 bytes that may remain.
        for (int i = 0; i < 4000; ++i) log.write({}, std::string(500, 'x') + "\n" + std::to_string(i));
    }
    LogFile(path).write({}, "the last");
    // A line break inside an entry is written as a space, so an entry stays one line. The last
    // entry follows the earlier ones, so opening the log again adds to it.
    EXPECT_TRUE(readFile(path).ends_with("x 3999\n1970-01-01 00:00:00 the last\n"));
    for (auto& file : {path, path + ".old"}) {
        EXPECT_LT(std::filesystem::file_size(file), 600'000u);
        EXPECT_EQ(std::filesystem::status(file).permissions(),
                  std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    }
}

// Two of them live through the same; the first one throws in one of their hooks.
class Faulty : public Script {
public:
    // exchange returns the old value: the first one made finds false and becomes the one that
    // throws, and leaves true for those after it. A test sets oneThrows back to false before it
    // makes a new pair.
    Faulty() : throws_(!std::exchange(oneThrows, true)) {}
    void created() override { at("created"); }
    void enabled() override { at("enabled"); }
    void started() override {
        at("started");
        callLater(0.1, [this] { at("delayed"); });
        // Reports only at the last step of the tween, so the error comes at its end.
        object().tweenValue(0, 1, 0.1f, [this](float part) {
            if (part == 1) at("tween");
        });
        run(waits());
        told += {this, &Faulty::listens};
    }
    void eachFrame() override {
        // Counted before at(), which may throw.
        ++frames;
        at("eachFrame");
    }
    void paused(bool) override { at("paused"); }
    void quits() override { at("quits"); }
    void disabled() override { at("disabled"); }
    void destroyed() override { at("destroyed"); }
    void listens() { at("event"); }
    Routine waits() {
        // The comma runs at() and then yields true, so the routine goes no further than its first
        // successful check.
        co_await until([this] { return at("routine"), true; });
    }
    int frames = 0;

    static inline thread_local Event<> told;
    static inline thread_local std::string bad;
    static inline thread_local bool oneThrows = false;
    static inline thread_local std::set<std::string> seen;  // by the second one

private:
    // Takes note for the one that does not throw, and throws for the other if this is the chosen
    // hook.
    void at(const std::string& hook) const {
        if (!throws_) seen.insert(hook);
        if (throws_ && hook == bad) throw std::runtime_error("in " + hook);
    }
    bool throws_;
};
SCRIPT(Faulty, Script)

TEST(Hooks, AnErrorInOneStopsNothingElse) {
    const std::set<std::string> all = {"created", "event",   "enabled", "started", "eachFrame", "delayed",
                                       "tween",   "routine", "paused",  "quits",   "disabled",  "destroyed"};
    // Each hook has its turn, with a new client and an empty record.
    for (auto& hook : all) {
        Client client;
        Faulty::bad = hook;
        Faulty::oneThrows = false;
        Faulty::seen.clear();
        for (auto* name : {"first", "second"}) client.root.addChild(name).add<Faulty>();
        // Five frames are 0.25 s, enough for the delayed call and the tween, which take 0.1 s
        // each.
        for (int i = 0; i < 5; ++i) client.frame(0.05);
        Faulty::told();
        client.pause(true);
        client.quit();
        for (auto& o : client.root.childList()) o->destroy();
        // One more frame, so that the destroyed objects can go through their last hooks.
        client.frame(0.05);
        // The second script must have reached all twelve hooks, whichever of them threw in the
        // first.
        EXPECT_EQ(Faulty::seen, all) << hook;
        EXPECT_TRUE(std::ranges::any_of(client.lines, [&](auto& line) {
            return line.ends_with("ended with an error: in " + hook);
        })) << hook;
    }
}

TEST(Hooks, AFrameHasOneStepHoweverOftenAnObjectWasSwitched) {
    Client client;
    // No hook has an empty name, so nothing throws here.
    Faulty::bad = "";
    auto& object = client.root.addChild("o");
    auto& script = object.add<Faulty>();
    client.frame(0.05);
    // If switching an object on added its script to the frame once more without taking it out
    // before, the count below would be above 1.
    for (int i = 0; i < 3; ++i) {
        object.setActive(false);
        object.setActive(true);
    }
    script.frames = 0;
    client.frame(0.05);
    EXPECT_EQ(script.frames, 1);
}

TEST(Scenes, ANewerOneTakesThePlaceOfAnUnfinishedOne) {
    Phone phone;
    const auto things = phone.does([] { return client().root.childCount(); });
    // After 0.1 s the next loading comes while the first is still under way; the 3 s let the
    // second one finish.
    for (const double pause : {0.1, 3.0}) {
        phone.does([] { loadScene("Menu"); });
        phone.waits(pause);
    }
    phone.does([&] {
        // As many objects under the root as before, so the scene given up left nothing behind.
        EXPECT_EQ(client().root.childCount(), things);
        // Climbs from the configuration to the object right under the root. That must be the
        // present scene, or the instance would belong to one that was replaced.
        const SceneObject* top = &OV_Config::instance()->object();
        while (top->parent() != &client().root) top = top->parent();
        EXPECT_EQ(top, client().scene());
    });
    phone.signsIn();
}

TEST(Hooks, AScriptStopsItsOwnRoutinesOnly) {
    struct Counts : Script {
        Routine counts() {
            // Steps grow after the wait, so three frames give 3, and starting the routine alone
            // gives 0.
            for (;; ++steps) co_await nextFrame();
        }
        int steps = 0;
    };
    Client client;
    auto& object = client.root.addChild("o");
    // Two scripts of one type on one object, so neither the type nor the object is enough to tell
    // whose routines are to stop.
    auto &one = object.add<Counts>(), &other = object.add<Counts>();
    for (auto* script : {&one, &other}) script->run(script->counts());
    one.stopRoutines();
    for (int i = 0; i < 3; ++i) client.frame(0.05);
    EXPECT_EQ(one.steps, 0);
    EXPECT_EQ(other.steps, 3);
}

/*
 * Drives a Client by hand, frame by frame, to pin down when scripts, routines, tasks and
 * background work run. Scripts write what happens to them into strings or counters, and the tests
 * compare these after a known number of frames or polls. No real time passes for routines; only
 * the background test uses threads.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <future>
#include <thread>

#include "engine/engine.h"
#include "engine/time/background.h"

class Probe : public Script {
public:
    void created() override { seen += "c"; }
    void enabled() override { seen += "e"; }
    void started() override { seen += "s"; }
    void onNumber(int n) { number = n; }
    Routine later() {
        seen += "1";
        co_await seconds(1);
        seen += "2";
        co_await inner(3);
        seen += "4";
    }
    Routine inner(int n) {
        co_await nextFrame();
        seen += std::to_string(n);
    }
    std::string seen;
    int number = 0;
    Ref<Label> txtTitle;
};
// Lists what is reached by name: the two methods for call() and the label field, which is filled
// from the child called txtTitle. inner is only awaited by later and needs no entry.
SCRIPT(Probe, Script, onNumber, later, txtTitle)

TEST(Engine, Works) {
    Client c;
    auto& o =
        buildText(c.root, "<Probe name='it'><Area name='txtTitle' with='Label' text='hello' colour='money'/></Probe>");
    auto* p = o.get<Probe>();
    // Creating and enabling happen while the layout is built; started waits for the first frame.
    EXPECT_EQ(p->seen, "ce");
    EXPECT_TRUE(layoutProblems().empty());
    c.frame(0.05);
    EXPECT_EQ(p->seen, "ces");
    EXPECT_EQ(p->txtTitle->text, "hello");
    o.call("onNumber", 7);
    EXPECT_EQ(p->number, 7);
    o.call("later");
    // Nineteen frames of 0.05 make 0.95 seconds, just short of the wait. The twentieth completes
    // it, and inner then takes one more frame before 3 and 4 follow together.
    for (int i = 0; i < 19; ++i) c.frame(0.05);
    EXPECT_EQ(p->seen, "ces1");
    c.frame(0.05);
    EXPECT_EQ(p->seen, "ces12");
    c.frame(0.05);
    EXPECT_EQ(p->seen, "ces1234");
}

TEST(Engine, NeitherRoutineNorTaskOutlivesItsComponent) {
    struct Told {
        int routine = 0, task = 0;
    };
    // Methods of a local class cannot use the function's ordinary variables, hence static. It
    // outlives the test, so it is cleared for a repeated run.
    static thread_local Told told;
    told = {};
    struct Teller : Script {
        Routine later() {
            co_await seconds(0.1);
            ++told.routine;
        }
        Task<> answered(std::function<void(bool)>& done) {
            // Hands the reply function out to the test, which can then answer after the component
            // is gone.
            answer<bool> reply([&](auto d) { done = d; });
            co_await reply;
            ++told.task;
        }
    };
    Client c;
    auto& o = c.root.addChild("o");
    std::function<void(bool)> first, second;
    auto& gone = o.add<Teller>();
    gone.run(gone.later());
    gone.answered(first).letGo();
    gone.destroy();
    auto& stays = o.add<Teller>();
    stays.run(stays.later());
    stays.answered(second).letGo();
    for (int i = 0; i < 4; ++i) c.frame(0.05f);
    // The first component was destroyed while both its routine and its task were waiting. Its late
    // answer must be harmless and add nothing, so each counter ends at 1.
    first(true);
    second(true);
    EXPECT_EQ(told.routine, 1);
    EXPECT_EQ(told.task, 1);
}

// In a window nobody waits for it.
TEST(Engine, BackgroundWorkIsAnsweredInTheOrderInWhichItBegan) {
    Client c;
    std::promise<void> endless, slow, quick;
    std::string answered;
    c.background.start([&] { endless.get_future().wait(); }, nullptr);  // nobody awaits it, and it holds up nobody
    c.background.start([&] { slow.get_future().wait(); }, [&] { answered += "1"; });
    c.background.start([&] { quick.set_value(); }, [&] { answered += "2"; });
    quick.get_future().wait();
    // The promise is set within the work, so a moment is left for the work to return. Even then
    // its answer must wait for the slower one begun before it.
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    c.background.poll(false);
    EXPECT_EQ(answered, "");
    slow.set_value();
    while (answered.size() < 2) c.background.poll(false);
    EXPECT_EQ(answered, "12");
    // The promises are declared after the client and are destroyed before it, so the waiting work
    // is released while they still exist.
    endless.set_value();
}

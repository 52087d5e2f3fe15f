#include <gtest/gtest.h>

#include "engine/engine.h"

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
SCRIPT(Probe, Script, onNumber, later, txtTitle)

TEST(Engine, Works) {
    Client c;
    auto& o = buildText(c.root, "<Probe name='it'><Area name='txtTitle' with='Label' text='hello' colour='money'/></Probe>");
    auto* p = o.get<Probe>();
    EXPECT_EQ(p->seen, "ce");
    EXPECT_TRUE(layoutProblems().empty());
    c.frame(0.05);
    EXPECT_EQ(p->seen, "ces");
    EXPECT_EQ(p->txtTitle->text, "hello");
    o.call("onNumber", 7);
    EXPECT_EQ(p->number, 7);
    o.call("later");
    for (int i = 0; i < 19; ++i) c.frame(0.05);
    EXPECT_EQ(p->seen, "ces1");
    c.frame(0.05);
    EXPECT_EQ(p->seen, "ces12");
    c.frame(0.05);
    EXPECT_EQ(p->seen, "ces1234");
}

// Waits in a routine and in a task; both read the component again afterwards.
class Waiter : public Script {
public:
    Routine routine() {
        for (;; ++steps) co_await seconds(0.1);
    }
    Task<> task() {
        const int got = co_await coming;
        steps += got;
    }
    int& steps = total;
    answer<int> coming{[](auto done) { tell = done; }};
    inline static thread_local std::function<void(int)> tell;
    inline static thread_local int total = 0;
};
SCRIPT(Waiter, Script)

TEST(Engine, WhatWaitsEndsWithItsComponent) {
    Client c;
    auto& waiter = c.root.addChild("o").add<Waiter>();
    waiter.run(waiter.routine());
    waiter.task().letGo();
    for (int i = 0; i < 10; ++i) c.frame(0.05);
    const int before = Waiter::total;
    EXPECT_GT(before, 0);
    waiter.destroy();
    Waiter::tell(1000);
    for (int i = 0; i < 10; ++i) c.frame(0.05);
    EXPECT_EQ(Waiter::total, before);
    Waiter::tell = nullptr;
}

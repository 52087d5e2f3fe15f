#pragma once
#include <cstdint>
#include <functional>
#include <map>

#include "engine/scene/ref.h"

class Component;

// Delayed and repeating calls, in the order of their times, then of their making.
class Schedule {
public:
    using Call = std::int64_t;  // 0: none

    Call add(double at, double period, Component& owner, std::function<void()> what);
    void cancel(Call);
    void cancelAll(const Component& owner);
    void run(double now);
    std::size_t pending() const { return calls_.size(); }

private:
    struct Entry {
        double period;
        Ref<Component> owner;
        std::function<void()> what;
    };
    std::map<std::pair<double, Call>, Entry> calls_;
    Call last_ = 0;
    Call running_ = 0;  // 0 as soon as the call that runs is cancelled
    const Component* runningFor_ = nullptr;
};

// Times are sums of frame lengths, so what is due "now" may miss it by a rounding.
inline constexpr double timeSlack = 1e-6;

/*
 * Keeps calls in a map sorted by time and number, and run() takes what is due from the front. An
 * entry is out of the map while its call runs, so cancelling it then works by setting running_ to
 * 0, which keeps run() from putting it back.
 */
#include "engine/time/schedule.h"

#include "engine/scene/guard.h"

Schedule::Call Schedule::add(double at, double period, Component& owner, std::function<void()> what) {
    calls_.emplace(std::pair{at, ++last_}, Entry{period, &owner, std::move(what)});
    return last_;
}

void Schedule::cancel(Call call) {
    if (call == 0) return;
    if (call == running_) running_ = 0;
    std::erase_if(calls_, [&](auto& c) { return c.first.second == call; });
}

void Schedule::cancelAll(const Component& owner) {
    if (runningFor_ == &owner) running_ = 0;
    std::erase_if(calls_, [&](auto& c) { return c.second.owner.get() == &owner; });
}

void Schedule::run(double now) {
    while (!calls_.empty() && calls_.begin()->first.first <= now + timeSlack) {
        auto node = calls_.extract(calls_.begin());
        auto& [period, owner, what] = node.mapped();
        if (!owner) continue;
        running_ = node.key().second;
        runningFor_ = owner;
        guarded("A delayed call", owner->type().name, what);
        runningFor_ = nullptr;
        if (period > 0 && running_ != 0 && owner) {
            // Counts from the planned time: due at 1.0 with period 0.5 but run at 1.2, it is next
            // due at 1.5.
            node.key().first += period;
            calls_.insert(std::move(node));
        }
    }
    running_ = 0;
}

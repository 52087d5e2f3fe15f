#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <type_traits>

#include "engine/time/task.h"

// Work that leaves the client's thread and is answered on it:  auto parsed = co_await inBackground([text] { ... });
// What it is given must be its own: nothing of the client may be touched in there.
class Background {
public:
    Background();
    ~Background();
    void start(std::function<void()> work, std::function<void()> then);
    // `wait`: answers come with the very next frame, so that a client on a clock set by hand repeats exactly.
    void poll(bool wait);
    void finish();  // waits for the work, drops the answers

private:
    struct Jobs;
    std::unique_ptr<Jobs> jobs_;
};

void startInBackground(std::function<void()> work, std::function<void()> then);

template <class F, class R = std::invoke_result_t<F>>
Task<R> inBackground(F work) {
    auto result = std::make_shared<std::optional<R>>();
    answer<bool> finished([&](auto done) {
        startInBackground([result, work = std::move(work)] { *result = work(); }, [done] { done(true); });
    });
    co_await finished;
    if (!*result) throw std::runtime_error("background work gave no result");
    co_return std::move(**result);
}

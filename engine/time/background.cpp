#include "engine/time/background.h"

#include <chrono>

#include "engine/scene/client.h"

void Background::start(std::function<void()> work, std::function<void()> then) {
    jobs_.push_back({std::async(std::launch::async, std::move(work)), std::move(then)});
}

void Background::poll(bool wait) {
    if (jobs_.empty()) return;
    std::vector<Job> open;
    for (auto& job : std::exchange(jobs_, {})) {
        if (!wait && job.work.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
            open.push_back(std::move(job));
            continue;
        }
        try {
            job.work.get();
        } catch (...) {
            client().logFailure("Background work ended");
        }
        if (job.then) job.then();
    }
    // those started by an answer come after those that were open before
    open.insert(open.end(), std::make_move_iterator(jobs_.begin()), std::make_move_iterator(jobs_.end()));
    jobs_ = std::move(open);
}

void Background::finish() {
    for (auto& job : jobs_) job.work.wait();
    jobs_.clear();
}

void startInBackground(std::function<void()> work, std::function<void()> then) {
    client().background.start(std::move(work), std::move(then));
}

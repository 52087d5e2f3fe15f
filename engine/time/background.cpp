#include "engine/time/background.h"

#include <chrono>
#include <future>
#include <vector>

#include "engine/scene/guard.h"

struct Background::Jobs {
    struct Job {
        std::future<void> work;
        std::function<void()> then;
    };
    std::vector<Job> open;
};

Background::Background() : jobs_(std::make_unique<Jobs>()) {}
Background::~Background() = default;

void Background::start(std::function<void()> work, std::function<void()> then) {
    jobs_->open.push_back({std::async(std::launch::async, std::move(work)), std::move(then)});
}

// Answers come in the order in which the work was begun, however long each takes: an older reply must not take the
// place of a newer one. Work whose answer nobody awaits holds up nothing.
void Background::poll(bool wait) {
    if (jobs_->open.empty()) return;
    std::vector<Jobs::Job> open;
    bool held = false;
    for (auto& job : std::exchange(jobs_->open, {})) {
        const bool awaited = job.then != nullptr;
        const bool ready = wait || job.work.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        if (!ready || (awaited && held)) {
            open.push_back(std::move(job));
            held |= awaited;
            continue;
        }
        try {
            job.work.get();
        } catch (...) {
            client().logFailure("Background work ended");
        }
        if (job.then) guarded("What follows background work", "", job.then);
    }
    // those started by an answer come after those that were open before
    open.insert(open.end(), std::make_move_iterator(jobs_->open.begin()), std::make_move_iterator(jobs_->open.end()));
    jobs_->open = std::move(open);
}

void Background::finish() {
    for (auto& job : jobs_->open) job.work.wait();
    jobs_->open.clear();
}

void startInBackground(std::function<void()> work, std::function<void()> then) {
    client().background.start(std::move(work), std::move(then));
}

/*
 * Keeps the time for all clients of a test and lets them run in step. In each slice every client
 * that is not frozen draws one frame on its own thread; when all have finished, the clock moves on
 * and the services deliver. So time passes only in advance(), and nothing is delivered while a
 * frame is running.
 */
#include "tests/support/Stage.h"

#include <gtest/gtest.h>
#include <sched.h>
#include <stdlib.h>

#include <algorithm>
#include <cmath>
#include <filesystem>

#include "engine/engine.h"

// The players live in Yangon, unless a zone is given. Not by its name, which needs files that a machine may lack.
static const int inYangon = setenv("TZ", "<+0630>-6:30", 0);

ClientThread::ClientThread()
    : thread_([this] {
          // Job number n waits until started_ has left n - 1. There is room for one job only, so
          // each start() needs its finish() before the next.
          for (int next = 1;; ++next) {
              started_.wait(next - 1);
              if (ends_) return;
              try {
                  job_();
              } catch (const std::exception& e) {
                  // The failure is noted and the job still counts as finished; otherwise finish()
                  // would wait forever.
                  ADD_FAILURE() << e.what();
              }
              finished_ = next;
              finished_.notify_one();
          }
      }) {}

ClientThread::~ClientThread() {
    // Set before the count goes up, as the thread looks at it when it wakes.
    ends_ = true;
    ++started_;
    started_.notify_one();
    thread_.join();
}

void ClientThread::start(std::function<void()> job) {
    job_ = std::move(job);
    ++started_;
    started_.notify_one();
}

void ClientThread::finish() {
    for (int now = finished_; now != started_; now = finished_) finished_.wait(now);
}

// The clients hand over to each other thousands of times a second: several times faster when nobody has to wake
// another core. Until the end of the stage.
Stage::OneCore::OneCore() {
    // Threads that are made later inherit this one core, and so the clients share it.
    sched_getaffinity(0, sizeof all_, &all_);
    cpu_set_t one;
    CPU_ZERO(&one);
    CPU_SET(static_cast<std::size_t>(sched_getcpu()), &one);
    sched_setaffinity(0, sizeof one, &one);
}
Stage::OneCore::~OneCore() { sched_setaffinity(0, sizeof all_, &all_); }

Stage::Stage() {
    std::string name = std::filesystem::temp_directory_path() / "stage-XXXXXX";
    if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the test");
    folder_ = name;
    services.backEnd.now = utc();
}

Stage::~Stage() {
    // The threads are joined before their files go.
    threads_.clear();
    std::filesystem::remove_all(folder_);
}

std::chrono::system_clock::time_point Stage::utc() const {
    using namespace std::chrono;
    constexpr auto mondayMorning = sys_days{year{2026} / 3 / 2} + hours{9};
    return mondayMorning + skipped + milliseconds(std::llround(services.now * 1000));
}

std::string Stage::newFolder() { return folder_ + "/" + std::to_string(++folders_); }

ClientThread& Stage::enter(int client) {
    return *threads_.emplace_back(client, std::make_unique<ClientThread>()).second;
}

void Stage::leave(int client) {
    std::erase_if(threads_, [&](auto& t) { return t.first == client; });
    std::erase(frozen_, client);
}

void Stage::freeze(int client, bool on) {
    std::erase(frozen_, client);
    if (on) frozen_.push_back(client);
    services.freeze(client, on);
    for (auto& [number, thread] : threads_) {
        if (on || number != client) continue;
        // The client's own clock stood still: if it shows 10 seconds, its start is moved to 10
        // seconds before the present, and both clocks agree again.
        thread->start([now = utc()] {  // the clock on the wall has gone on
            ::client().startedAt = now - std::chrono::milliseconds(std::llround(::client().realNow() * 1000));
        });
        thread->finish();
    }
}

void Stage::restartsHouse() { services.restart(folder_ + "/services.db"); }

void Stage::advance(double seconds) {
    // A part of a slice counts as a whole one: 3.2 gives 4. The small deduction keeps a rounding
    // error such as 3.0000000001 at 3.
    for (int i = 0, slices = static_cast<int>(std::ceil(seconds / slice - 1e-6)); i < slices; ++i) {
        for (auto& [client, thread] : threads_)
            if (std::ranges::count(frozen_, client) == 0) thread->start([] { ::client().frame(slice); });
        for (auto& [client, thread] : threads_) thread->finish();
        services.now += slice;
        services.backEnd.now = utc();
        services.deliver();
        if (watcher) watcher();
    }
}

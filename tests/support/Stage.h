#pragma once
#include <sched.h>

#include <atomic>
#include <functional>
#include <memory>
#include <string>
#include <thread>
#include <vector>

#include "online/Services.h"

// A thread that runs one job after the other. Its client lives on it from beginning to end.
class ClientThread {
public:
    ClientThread();
    ~ClientThread();
    void start(std::function<void()> job);
    void finish();  // waits for the job; an error in it fails the test

private:
    std::function<void()> job_;
    std::atomic<int> started_ = 0, finished_ = 0;
    std::atomic<bool> ends_ = false;
    std::thread thread_;
};

// The clients of a test, with one clock that the test moves: all run their slice of 50 ms at once, then the services
// answer in a fixed order. The same test gives the same messages every time.
class Stage {
public:
    static constexpr double slice = 0.05;

    Stage();
    ~Stage();

    Services services;
    void advance(double seconds);
    double now() const { return services.now; }
    std::chrono::system_clock::time_point utc() const;
    void restartsHouse();             // keeps its books from the first time on
    std::chrono::minutes skipped{0};  // on top of it, for a test that lets days pass
    std::function<void()> watcher;    // after every slice

    // ---- for Phone
    ClientThread& enter(int client);
    void leave(int client);
    void freeze(int client, bool on);  // no frames
    int nextClient() { return ++clients_; }
    std::string newFolder();

private:
    struct OneCore {
        OneCore();
        ~OneCore();

    private:
        cpu_set_t all_;
    } core_;
    std::vector<std::pair<int, std::unique_ptr<ClientThread>>> threads_;
    std::vector<int> frozen_;
    std::string folder_;
    int clients_ = 0, folders_ = 0;
};

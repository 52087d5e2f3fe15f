#pragma once
#include <csignal>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "bench/program/Scratch.h"

// Another program. It ends with this object, and with this process however that ends.
class Process {
public:
    // `settings` ("NAME=value") are laid over the environment; `endsBy` is the signal that ends it.
    explicit Process(std::vector<std::string> words, const std::vector<std::string>& settings = {},
                     int endsBy = SIGKILL);
    ~Process();
    Process(const Process&) = delete;

    std::optional<int> status();   // as a shell tells it; none while it runs
    std::string lastLine() const;  // of what it has said
    void standsStillFor(const std::function<void()>& look);

private:
    void waitFor(int changes);

    const Scratch folder_;
    const int endsBy_;
    int id_ = 0;
    std::optional<int> status_;
};

#pragma once
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

#include "engine/storage/files.h"

// Settings that are laid over those of the game while it lives.
class Deployment {
public:
    explicit Deployment(const std::string& json)
        : file_(std::filesystem::temp_directory_path() / ("deployment-" + std::to_string(getpid()) + ".json")) {
        writeFile(file_, json);
        setenv("DEPLOYMENT", file_.c_str(), 1);
    }
    ~Deployment() {
        unsetenv("DEPLOYMENT");
        unlink(file_.c_str());
    }
    Deployment(const Deployment&) = delete;

private:
    std::string file_;
};

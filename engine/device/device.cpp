#include "engine/device/device.h"

#include <spawn.h>
#include <sys/wait.h>

#include <thread>

extern char** environ;

// Addresses come from servers and players: no shell sees them, and none can pass for an option of the opener.
static void openOnDesktop(const std::string& address) {
    static constexpr std::string_view allowed[] = {"http://", "https://", "tel:", "mailto:", "fb://"};
    bool good = false;
    for (auto scheme : allowed) good = good || address.starts_with(scheme);
    if (!good) return;
    std::string opener = "xdg-open", argument = address;
    char* const arguments[] = {opener.data(), argument.data(), nullptr};
    pid_t id = 0;
    if (posix_spawnp(&id, opener.c_str(), nullptr, nullptr, arguments, environ) != 0) return;
    std::thread([id] { waitpid(id, nullptr, 0); }).detach();
}

Device::Device() : advertisingId([](auto) {}), open(openOnDesktop) {}

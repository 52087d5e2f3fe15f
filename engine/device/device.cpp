/*
 * Gives Device its desktop behaviour: addresses go to xdg-open in a process of its own, and
 * sharing becomes a mailto address that takes the same way.
 */
#include "engine/device/device.h"

#include <curl/curl.h>
#include <spawn.h>
#include <sys/wait.h>

#include <memory>
#include <thread>

extern char** environ;

// Addresses come from servers and players: no shell sees them, and none can pass for an option of the opener.
static void openOnDesktop(const std::string& address) {
    static constexpr std::string_view allowed[] = {"http://", "https://", "tel:", "mailto:", "fb://"};
    bool good = false;
    // The address must begin with one of these exactly as written, in small letters; anything else
    // is dropped without a word.
    for (auto scheme : allowed) good = good || address.starts_with(scheme);
    if (!good) return;
    std::string opener = "xdg-open", argument = address;
    char* const arguments[] = {opener.data(), argument.data(), nullptr};
    pid_t id = 0;
    if (posix_spawnp(&id, opener.c_str(), nullptr, nullptr, arguments, environ) != 0) return;
    // Somebody has to collect the finished child, or it stays as a zombie; a thread does it so
    // that the game does not wait.
    std::thread([id] { waitpid(id, nullptr, 0); }).detach();
}

static std::string escaped(const std::string& text) {
    const std::unique_ptr<char, decltype(&curl_free)> made(
        curl_easy_escape(nullptr, text.c_str(), static_cast<int>(text.size())), curl_free);
    return made ? made.get() : "";
}
static void writeMail(const Sharing& what) {
    const std::string text = what.url.empty() ? what.text : what.text + "\n" + what.url;
    openOnDesktop("mailto:?subject=" + escaped(what.subject) + "&body=" + escaped(text));
}

Device::Device() : advertisingId([](auto) {}), open(openOnDesktop), share(writeMail) {}

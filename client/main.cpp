#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <random>
#include <string_view>

#include "client/Game.h"
#include "engine/drawing/window.h"
#include "engine/scene/client.h"
#include "engine/sound/sound.h"
#include "online/Services.h"

namespace fs = std::filesystem;

static fs::path homeOf(const std::string& profile) {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    const auto folder = (data ? fs::path(data) : fs::path(home ? home : ".") / ".local/share") / "tamrel" / profile;
    fs::create_directories(folder);
    fs::permissions(folder, fs::perms::owner_all);
    return folder;
}

// A guest is known by this alone, so it is as hard to guess as a password.
static std::string deviceOf(const fs::path& folder) {
    const auto file = folder / "device";
    std::string id;
    if (std::ifstream(file) >> id) return id;
    std::random_device chance;
    constexpr std::string_view digits = "0123456789abcdef";
    for (int i = 0; i < 32; ++i) id += digits[chance() % digits.size()];
    std::ofstream(file) << id;
    return id;
}

int main(int count, char** words) {
    std::string profile = "1";
    for (int i = 1; i + 1 < count; ++i)
        if (words[i] == std::string_view("--profile")) profile = words[i + 1];
    if (profile.empty() || profile.find_first_not_of("0123456789") != profile.npos) {
        std::cerr << "--profile takes a number\n";
        return 2;
    }
    const auto folder = homeOf(profile);
    Services services(folder / "services.db");
    services.serve();

    Client client;
    client.sound = Sound::open();
    GameOptions game;
    game.folder = folder;
    game.deviceId = deviceOf(folder);
    game.web = services.web(1);
    game.roomLink = [&] { return services.roomLink(1); };
    startGame(std::move(game));

    Window window(client, "Tamrel");
    window.run();
}

#include <fmt/format.h>
#include <malloc.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <future>
#include <iostream>
#include <stdexcept>
#include <string_view>

#include "client/Game.h"
#include "client/House.h"
#include "client/core/OV_Config.h"
#include "client/core/PlayerProfile.h"
#include "client/text/Localisation.h"
#include "engine/drawing/window.h"
#include "engine/interface/layouts.h"
#include "engine/scene/client.h"
#include "engine/sound/sound.h"
#include "engine/web/address.h"
#include "online/rooms/games.h"

namespace fs = std::filesystem;

static fs::path homeOf(const std::string& profile) {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    const auto folder = (data ? fs::path(data) : fs::path(home ? home : ".") / ".local/share") / "tamrel" / profile;
    fs::create_directories(folder);
    fs::permissions(folder, fs::perms::owner_all);
    return folder;
}

struct Wish {
    std::string profile = "1", game, at;
    bool open = false;
    static constexpr const char* help =
        "play                    opens the game; bots come to whoever sits alone\n"
        "play --game TexasPoker  has them play this game by themselves, to watch it\n"
        "play --profile 2        is a second person on this machine\n"
        "play --open             lets other machines in\n"
        "play --at HOST          uses another machine's services; by its name: who you are there hangs on it\n";
};

static bool understood(int count, char** words, Wish& wish) {
    for (int i = 1; i < count; i += 2) {
        const std::string_view word = words[i];
        if (word == "--open") {
            wish.open = true;
            --i;
            continue;
        }
        if (i + 1 == count) return false;
        if (word == "--profile")
            wish.profile = words[i + 1];
        else if (word == "--game")
            wish.game = words[i + 1];
        else if (word == "--at")
            wish.at = words[i + 1];
        else
            return false;
    }
    return (wish.game.empty() || gameNamed(wish.game).type == wish.game) && wish.at.find('/') == std::string::npos &&
           wish.profile.find_first_not_of("0123456789") == std::string::npos;
}

// None: somebody on this machine has opened one already.
static std::unique_ptr<House> openHouse(const Wish& wish) {
    try {
        return std::make_unique<House>(homeOf("house"), wish.open);
    } catch (const std::system_error& error) {
        if (error.code() != std::errc::address_in_use) throw;
        if (isHouseOpen()) return nullptr;
        const int port = OV_Config::BackEndPort();
        throw std::runtime_error(
            fmt::format("Another program uses a port that the game needs: {}, {} or {}.", port, port + 1, port + 2));
    }
}

// However the program ends, the services stop before this window's player, the bots and the doors go. Else people leave
// their tables one by one, and a dealer who is not the last loses his bank.
struct ClosingTime {
    const std::unique_ptr<House>& house;
    ~ClosingTime() {
        if (house) house->services.stopServing();
    }
};

static ELanguage languageOfThisComputer() {
    for (auto* setting : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = std::getenv(setting); value && *value)
            return std::string_view(value).starts_with("my") ? ELanguage::Myanmar : ELanguage::English;
    return ELanguage::English;
}

int main(int count, char** words) try {
    mallopt(M_MMAP_THRESHOLD, 128 * 1024);  // large blocks go back at once: a password's check takes 16 MB for a moment
    Wish wish;
    if (!understood(count, words, wish)) {
        std::cerr << Wish::help;
        return 2;
    }
    const auto home = homeOf(wish.profile);
    // Sessions, guests' accounts and settings of other people's houses are kept apart.
    const bool away = !wish.at.empty() && !isThisMachine(wish.at);
    std::unique_ptr<House> house;  // opens while the window does
    auto opening = std::async(std::launch::async, [&] { return wish.at.empty() ? openHouse(wish) : nullptr; });

    Client client;
    OV_Config::setting("");  // without its keys nothing here would work
    Window window(client, "Tamrel");
    const ClosingTime closingTime{house};  // after the client: it has to end first
    GameOptions game;
    game.folder = away ? homeOf(wish.profile + "/at " + wish.at) : home;
    game.deviceId = keptSecret(home / "device");
    auto& felt = buildText(client.root, "<Felt/>");  // while the books of a large house are copied
    window.run([&] { return opening.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    felt.destroy();
    house = opening.get();
    if (client.ended) return 0;
    if (house)
        house->connect(game, 1);
    else
        connectTo(game, wish.at.empty() ? "localhost" : wish.at);
    startGame(std::move(game));
    if (PlayerProfile::LifeStartTime().empty()) PlayerProfile::ClearSavedData();  // now, not after the language is set
    if (PlayerProfile::Language().empty()) PlayerProfile::Language = nameOf(languageOfThisComputer());

    // After the first picture comes what takes its time: bots, and the sound card.
    client.incoming.push_back([&, frame = 0]() mutable {
        if (++frame != 10) return;
        if (house && wish.game.empty()) house->offerCompany(6);
        if (house && !wish.game.empty()) house->invite(wish.game, 4);
        client.sound = Sound::open();
    });
    window.run();
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}

#include "client/House.h"

#include <sys/resource.h>

#include <chrono>
#include <iostream>

#include "client/Bots.h"
#include "engine/scene/client.h"
#include "engine/storage/database.h"
#include "engine/web/HttpWeb.h"
#include "online/TcpLink.h"
#include "online/backend/Accounts.h"

static constexpr int backEndPort = 8080, roomPort = 8081, chatPort = 8082;
static constexpr int chatMessagesInASecond = 20;
static constexpr int copiesKept = 3;

House::Ports::Ports(const std::string& address)
    : backEnd(address, backEndPort), rooms(address, roomPort), chat(address, chatPort) {}

// The books as they were at the last starts lie beside them: services.1.db is the newest. Making one reads all, so
// damaged books are found here, and push out no good copy.
static std::filesystem::path copied(const std::filesystem::path& books) {
    if (!std::filesystem::exists(books)) return books;
    const auto copy = [&](int number) {
        return std::filesystem::path(books).replace_extension(std::to_string(number) + ".db");
    };
    const auto made = copy(0);
    std::filesystem::remove(made);
    try {
        Database(books).run("VACUUM INTO ?", made.string());
    } catch (const std::exception& error) {
        std::filesystem::remove(made);
        throw std::runtime_error(std::string(error.what()) + "\nCopies of earlier starts lie beside it.");
    }
    for (int number = copiesKept; number > 0; --number)
        if (std::filesystem::exists(copy(number - 1))) std::filesystem::rename(copy(number - 1), copy(number));
    return books;
}

// Each caller takes a few.
static void allowManyFiles() {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = std::min<rlim_t>(files.rlim_max, 8192);
    setrlimit(RLIMIT_NOFILE, &files);
}

House::House(const std::filesystem::path& folder, bool open)
    : ports_(open ? "0.0.0.0" : "127.0.0.1"), services(copied(folder / "services.db")), folder_(folder) {
    allowManyFiles();
    {
        std::lock_guard hold(services.lock);
        Accounts(services.backEnd).moveIn();
    }
    services.serve();
    backEndDoor_ = std::make_unique<BackEndDoor>(std::move(ports_.backEnd),
                                                 [this](const WebRequest& r) { return services.answer(r); });
    roomDoor_ = std::make_unique<Door>(std::move(ports_.rooms), [this] { return services.roomLink(++visitors_); });
    chatDoor_ = std::make_unique<Door>(
        std::move(ports_.chat), [this] { return services.chatLink(++visitors_); }, chatMessagesInASecond);
}

House::~House() {
    closes_ = true;
    for (auto& bot : bots_) bot.join();
}

void House::connect(GameOptions& game, int client) {
    game.web = services.web(client);
    game.roomLink = [this, client] { return services.roomLink(client); };
    game.chatLink = [this, client] { return services.chatLink(client); };
}

void House::invite(const std::string& game, int bots, const std::string& place) {
    for (int i = 0; i < bots; ++i)
        bots_.emplace_back(
            [this, game, place, client = 100 + static_cast<int>(bots_.size())] { play(client, game, place); });
}

void House::play(int number, const std::string& game, const std::string& place) try {
    GameOptions options;
    {
        std::lock_guard hold(services.lock);
        options = botFor(services.backEnd, folder_ / ("bot" + std::to_string(number)), number, game, place);
    }
    connect(options, number);
    Client client;
    startGame(std::move(options));

    constexpr auto frame = std::chrono::milliseconds(50);
    for (auto next = std::chrono::steady_clock::now(); !closes_ && !client.ended; next += frame) {
        std::this_thread::sleep_until(next);
        client.frame(std::chrono::duration<double>(frame).count());
    }
} catch (const std::exception& error) {  // the others play on
    std::clog << "A bot has ended: " << error.what() << std::endl;
}

void connectTo(GameOptions& game, const std::string& host) {
    game.host = host;
    game.web = std::make_unique<HttpWeb>();
    game.roomLink = [host] { return std::make_unique<TcpLink>(host, roomPort); };
    game.chatLink = [host] { return std::make_unique<TcpLink>(host, chatPort); };
}

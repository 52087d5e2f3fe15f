#include "client/House.h"

#include <chrono>

#include "client/Bots.h"
#include "engine/scene/client.h"
#include "engine/web/HttpWeb.h"
#include "online/TcpLink.h"
#include "online/backend/Accounts.h"

static constexpr int backEndPort = 8080, roomPort = 8081, chatPort = 8082;
static constexpr int chatMessagesInASecond = 20;
static const std::string everywhere = "0.0.0.0";

House::House(const std::filesystem::path& folder)
    : services(folder / "services.db"),
      folder_(folder),
      backEndDoor_(std::make_unique<BackEndDoor>(everywhere, backEndPort,
                                                 [this](const WebRequest& r) { return services.answer(r); })),
      roomDoor_(std::make_unique<Door>(everywhere, roomPort, [this] { return services.roomLink(++visitors_); })),
      chatDoor_(std::make_unique<Door>(
          everywhere, chatPort, [this] { return services.chatLink(++visitors_); }, chatMessagesInASecond)) {
    {
        std::lock_guard hold(services.lock);
        Accounts(services.backEnd).moveIn();
    }
    services.serve();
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

void House::play(int number, const std::string& game, const std::string& place) {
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
}

void connectTo(GameOptions& game, const std::string& host) {
    game.host = host;
    game.web = std::make_unique<HttpWeb>();
    game.roomLink = [host] { return std::make_unique<TcpLink>(host, roomPort); };
    game.chatLink = [host] { return std::make_unique<TcpLink>(host, chatPort); };
}

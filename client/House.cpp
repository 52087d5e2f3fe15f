#include "client/House.h"

#include <chrono>
#include <fstream>

#include "engine/scene/client.h"
#include "engine/storage/json.h"
#include "engine/web/HttpWeb.h"
#include "online/TcpLink.h"
#include "online/backend/Accounts.h"

static constexpr int backEndPort = 8080, roomPort = 8081, chatPort = 8082;
static constexpr int chatMessagesInASecond = 20;
static const std::string everywhere = "0.0.0.0";
static const char* const names[] = {"Aung Aung", "Su Su", "Ko Htet", "Thiri", "Min Thu", "Hnin Hnin", "Zaw Zaw", "May"};

House::House(const std::filesystem::path& folder)
    : services(folder / "services.db"),
      folder_(folder),
      backEndDoor_(std::make_unique<BackEndDoor>(everywhere, backEndPort,
                                                 [this](const WebRequest& r) { return services.answer(r); })),
      roomDoor_(std::make_unique<Door>(everywhere, roomPort, [this] { return services.roomLink(++visitors_); })),
      chatDoor_(std::make_unique<Door>(
          everywhere, chatPort, [this] { return services.chatLink(++visitors_); }, chatMessagesInASecond)) {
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

void House::invite(const std::string& game, int bots) {
    for (int i = 0; i < bots; ++i)
        bots_.emplace_back([this, game, client = 100 + static_cast<int>(bots_.size())] { play(client, game); });
}

void House::play(int number, std::string game) {
    const auto name = "bot" + std::to_string(number);
    const auto folder = folder_ / name;
    std::filesystem::create_directories(folder / "files");
    const std::string password = name + "-of-this-house";
    {
        std::lock_guard hold(services.lock);
        Accounts(services.backEnd)
            .ofName(name, password, {.name = names[number % std::size(names)], .credits = 2'000'000, .gems = 5000});
    }
    std::ofstream(folder / "files/config.json") << Json{{"players_to_check_in", 4},
                                                        {"players_to_check_out", 5},
                                                        {"bundle_code", 1},
                                                        {"use_multiple_account", false},
                                                        {"username", name},
                                                        {"password", password},
                                                        {"usernames", Json::array()},
                                                        {"passwords", Json::array()},
                                                        {"device_ids", Json::array()},
                                                        {"game_type", game},
                                                        {"environment_type", "Yangon"}};
    Client client;
    GameOptions options;
    options.folder = folder;
    options.deviceId = name;
    options.firstScene = "Menu";
    options.bot = true;
    options.durable = false;
    connect(options, number);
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

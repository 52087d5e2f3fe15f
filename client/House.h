#pragma once
#include <atomic>
#include <deque>
#include <filesystem>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "client/Game.h"
#include "client/Usher.h"
#include "engine/storage/LogFile.h"
#include "online/Door.h"
#include "online/Services.h"
#include "online/backend/BackEndDoor.h"

// What a machine runs beside the game's window: the services, their doors for other machines, and bots at the tables.
class House {
    struct Ports {
        explicit Ports(const std::string& address);
        Port backEnd, rooms, chat;
    };
    Ports ports_;  // before anything is touched: whoever finds them taken is the second house
    LogFile log_;  // what goes wrong in the services and with the bots, beside the books

public:
    // `open`: to other machines, too. Throws std::errc::address_in_use when another house is open on this machine, and
    // an error that says which file and why when it cannot use its books.
    explicit House(const std::filesystem::path& folder, bool open = false);
    ~House();

    Services services;
    // The ways of a client of this process.
    void connect(GameOptions&, int client);
    // Bots who fill the tables of this game at this place, by the names of GameType and EnvironmentType.
    void invite(const std::string& game, int bots, const std::string& place = "Yangon");
    // Bots who go where somebody sits alone, whatever he plays.
    void offerCompany(int bots);

private:
    struct Bot {
        std::thread thread;
        std::mutex lock;
        Usher::Bot state;
        std::function<void()> order;
    };
    void start(const std::string& game = {}, const std::string& place = {});
    void play(Bot&, int client, const std::string& game, const std::string& place);
    void usher();

    std::filesystem::path folder_;
    std::atomic<bool> closes_ = false;
    std::atomic<int> visitors_ = 1000;  // numbers of the clients that come in through a door
    std::deque<Bot> bots_;
    std::thread usher_;
    std::unique_ptr<BackEndDoor> backEndDoor_;
    std::unique_ptr<Door> roomDoor_, chatDoor_;
};

// Whether the services of this machine answer: its ports may belong to another program.
bool isHouseOpen();

// The ways to the services of another machine, or of a house that is open on this one already.
void connectTo(GameOptions&, const std::string& host);

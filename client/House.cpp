/*
 * Runs the services of one machine, opens three doors to them and plays the bots, each on a thread
 * of its own. Construction goes in a fixed order: ports, log, a copy of the books, the services,
 * and the doors last. A bot's thread and the usher's meet only in Bot, under its lock: the bot
 * writes its state and takes an order, the usher reads the state and leaves the order. Setting
 * closes_ ends both loops, and the destructor then joins the threads.
 */
#include "client/House.h"

#include <sys/resource.h>

#include <algorithm>
#include <chrono>
#include <iostream>
#include <optional>

#include "client/Bots.h"
#include "client/core/OV_Config.h"
#include "engine/scene/client.h"
#include "engine/storage/database.h"
#include "engine/web/HttpWeb.h"
#include "online/TcpLink.h"
#include "online/backend/Accounts.h"
#include "online/rooms/RoomClient.h"

static constexpr int chatMessagesInASecond = 20;
static constexpr int copiesKept = 3;

// The three ports follow one another: with the back-end at 8000, rooms are at 8001 and chat at
// 8002. House and connectTo() both take them from here, so the two sides agree.
static int backEndPort() { return OV_Config::BackEndPort(); }
static int roomPort() { return backEndPort() + 1; }
static int chatPort() { return backEndPort() + 2; }

House::Ports::Ports(const std::string& address)
    : backEnd(address, backEndPort()), rooms(address, roomPort()), chat(address, chatPort()) {}

static void tell(LogFile& log, const std::string& line) {
    std::clog << line << std::endl;
    log.write(std::chrono::system_clock::now(), line);
}

// The books as they were at the last starts lie beside them: services.1.db is the newest. Making one reads all, so
// damaged books are found here, and push out no good copy.
static std::filesystem::path copied(const std::filesystem::path& books, LogFile& log) {
    if (!std::filesystem::exists(books)) return books;
    const auto copy = [&](int number) {
        return std::filesystem::path(books).replace_extension(std::to_string(number) + ".db");
    };
    // The new copy is made as number 0 and moves up only when it is complete, so a failure leaves
    // the older ones as they were.
    const auto made = copy(0);
    // VACUUM INTO refuses a file that already has content, such as one left by an interrupted
    // start.
    std::filesystem::remove(made);
    try {
        Database(books).run("VACUUM INTO ?", made.string());
    } catch (const DatabaseError& error) {
        std::filesystem::remove(made);
        if (error.damaged)
            throw std::runtime_error(std::string(error.what()) + "\nCopies of earlier starts lie beside it.");
        tell(log, std::string("The books were not copied: ") + error.what());  // there is no room
        return books;
    }
    // From the oldest down: 2 replaces 3, 1 becomes 2, 0 becomes 1. The other way round, the
    // newest would overwrite each in turn.
    for (int number = copiesKept; number > 0; --number)
        if (std::filesystem::exists(copy(number - 1))) std::filesystem::rename(copy(number - 1), copy(number));
    return books;
}

// Each caller takes a few.
static void allowManyFiles() {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    // A process may raise its own limit up to the hard one: a hard limit of 4096 gives 4096, a
    // higher one than 8192 gives 8192.
    files.rlim_cur = std::min<rlim_t>(files.rlim_max, 8192);
    setrlimit(RLIMIT_NOFILE, &files);
}

House::House(const std::filesystem::path& folder, bool open)
    : ports_(open ? "0.0.0.0" : "127.0.0.1"),
      log_(folder / "log"),
      services(copied(folder / "services.db", log_)),
      folder_(folder) {
    services.backEnd.log = [this](const std::string& line) { tell(log_, line); };
    allowManyFiles();
    {
        std::lock_guard hold(services.lock);
        Accounts(services.backEnd).moveIn();
    }
    services.serve();
    // The doors come last, because callers may ring at once and need the log hook set and the
    // accounts moved in.
    backEndDoor_ = std::make_unique<BackEndDoor>(std::move(ports_.backEnd),
                                                 [this](const WebRequest& r) { return services.answer(r); });
    // Both doors draw from one atomic counter, so no two links share a number. The first gets
    // 1001, well above the bots, who count from 100.
    roomDoor_ = std::make_unique<Door>(std::move(ports_.rooms),
                                       [this](auto ring) { return services.roomLink(++visitors_, ring); });
    chatDoor_ = std::make_unique<Door>(
        std::move(ports_.chat), [this](auto ring) { return services.chatLink(++visitors_, ring); },
        chatMessagesInASecond);
}

// The usher is joined before the bots because it may still add to bots_. The doors, declared last,
// are destroyed before the services they call.
House::~House() {
    closes_ = true;
    if (usher_.joinable()) usher_.join();
    for (auto& bot : bots_) bot.thread.join();
}

// Web, rooms and chat get the same number. The links are made later, when the game asks, through
// `this`, so the house must outlive the game.
void House::connect(GameOptions& game, int client) {
    game.web = services.web(client);
    game.roomLink = [this, client] { return services.roomLink(client); };
    game.chatLink = [this, client] { return services.chatLink(client); };
}

// ---- the bots, each on a thread of its own

void House::invite(const std::string& game, int bots, const std::string& place) {
    for (int i = 0; i < bots; ++i) start(game, place);
}

// Call it once, and after any invite(): from here on the usher's thread adds to bots_, which has
// no lock.
void House::offerCompany(int bots) {
    for (int i = 0; i < bots; ++i) start();
    usher_ = std::thread([this] { usher(); });
}

void House::start(const std::string& game, const std::string& place) {
    // The number is also the name of the bot's folder: the first bot is 100 and finds "bot100"
    // again at the next start.
    const int client = 100 + static_cast<int>(bots_.size());
    // A deque leaves its elements in place when it grows, so the thread can keep its reference.
    auto& bot = bots_.emplace_back();
    bot.thread = std::thread([this, &bot, client, game, place] { play(bot, client, game, place); });
}

void House::play(Bot& bot, int number, const std::string& game, const std::string& place) try {
    GameOptions options;
    {
        std::lock_guard hold(services.lock);
        options = botFor(services.backEnd, folder_ / ("bot" + std::to_string(number)), number, game, place);
    }
    connect(options, number);
    // Must exist before startGame(), which equips the client of this thread.
    Client client;
    startGame(std::move(options));

    std::chrono::milliseconds frame(50);
    // `next` advances from the planned time, not from the clock, so a slow frame is made up for by
    // the following ones.
    for (auto next = std::chrono::steady_clock::now(); !closes_ && !client.ended; next += frame) {
        std::this_thread::sleep_until(next);
        client.frame(std::chrono::duration<double>(frame).count());
        std::lock_guard hold(bot.lock);
        bot.state = {rooms().me()->userId, waitsInHub()};
        frame = std::chrono::milliseconds(bot.state.isFree ? 200 : 50);  // nobody looks at him
        // Taken out before it runs, so it runs once, and here because the client belongs to this
        // thread.
        if (auto order = std::exchange(bot.order, {})) order();
    }
} catch (const std::exception& error) {  // the others play on
    std::lock_guard hold(services.lock);
    services.backEnd.log(std::string("A bot has ended: ") + error.what());
}

void House::usher() {
    constexpr std::size_t mostBots = 16;
    constexpr double timeToArrive = 8;  // of a new one
    double lastStart = 0;
    Usher usher;
    // `now` counts rounds of half a second rather than reading a clock; all the usher's time
    // limits are measured in it.
    for (double now = 0; !closes_; now += 0.5, std::this_thread::sleep_for(std::chrono::milliseconds(500))) {
        std::vector<Usher::Table> tables;
        {
            std::lock_guard hold(services.lock);
            tables = services.rooms.tables();
        }
        std::vector<Usher::Bot> bots;
        for (auto& bot : bots_) {
            std::lock_guard hold(bot.lock);
            bots.push_back(bot.state);
        }
        for (auto& [account, table] : usher.orders(tables, bots, now)) {
            // The states were gathered in the order of bots_, so a place in one list is the same
            // place in the other.
            auto& bot = bots_[std::ranges::find(bots, account, &Usher::Bot::account) - bots.begin()];
            std::lock_guard hold(bot.lock);
            if (table)
                bot.order = [table = *table] { joinTable(table.name, table.properties); };
            else
                bot.order = leaveTable;
        }
        if (usher.missing() > 0 && bots_.size() < mostBots && now - lastStart > timeToArrive) {
            lastStart = now;
            start();
        }
    }
}

bool isHouseOpen() {
    constexpr int tries = 1000;  // it may be opening just now
    const std::string host = "localhost";
    HttpWeb web(host);
    WebRequest question;
    question.url = "http://" + host + ":" + std::to_string(backEndPort()) + "/v1/heartbeats/check_connection";
    std::optional<WebRequest> reply;
    web.send(std::move(question), [&](WebRequest answer) { reply = std::move(answer); });
    // Waits up to about ten seconds, 1000 times 10 ms; without a reply the house counts as closed.
    for (int i = 0; i < tries && !reply; ++i, std::this_thread::sleep_for(std::chrono::milliseconds(10))) web.poll();
    return reply && reply->responseCode == 200 && reply->text == "{}";
}

void connectTo(GameOptions& game, const std::string& host) {
    game.host = host;
    game.web = std::make_unique<HttpWeb>(host);
    game.roomLink = [host] { return std::make_unique<TcpLink>(host, roomPort()); };
    game.chatLink = [host] { return std::make_unique<TcpLink>(host, chatPort()); };
}

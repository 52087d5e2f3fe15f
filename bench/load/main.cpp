// How long the services of a house let people wait:  load [tables] [phones] [seconds]
// All of it on this machine: the tables' messages go through the rooms' door while somebody signs in each second, then
// the phones ask the back-end through its door.
//     cmake --build --preset play --target load && build/play/load
#include <arpa/inet.h>
#include <fmt/format.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <deque>
#include <iostream>
#include <mutex>

#include "engine/storage/json.h"
#include "online/Door.h"
#include "online/Services.h"
#include "online/TcpLink.h"
#include "online/backend/Accounts.h"
#include "online/backend/BackEndDoor.h"
#include "online/rooms/messages.h"
#include "online/wire.h"

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;
using namespace std::string_literals;

namespace {

// Times in milliseconds.
class Waits {
public:
    void add(Clock::time_point since) {
        std::lock_guard hold(lock_);
        all_.push_back(std::chrono::duration<double, std::milli>(Clock::now() - since).count());
    }
    // To be called when nobody adds any more: it sorts the list in place and does not take the
    // lock.
    void print(const std::string& what) {
        std::sort(all_.begin(), all_.end());
        // Of 200 times, at(99) is the one at index 198. at(100) would be index 200, one past the
        // end, and is held at 199, the longest. Without any answer it gives 0.
        const auto at = [&](std::size_t hundredths) {
            return all_.empty() ? 0 : all_[std::min(all_.size() * hundredths / 100, all_.size() - 1)];
        };
        std::cout << what << ": " << all_.size() << " answers, median " << at(50) << " ms, 99th percentile " << at(99)
                  << " ms, longest " << at(100) << " ms" << std::endl;
    }

private:
    std::mutex lock_;
    std::vector<double> all_;
};

// The services with a door for the rooms and one for the back-end. Both doors call into
// `services`, so it is declared before them: it is there when they open and outlives them. Port 0
// lets the system choose a free port, which port() then tells.
struct House {
    Services services;
    std::atomic<int> callers = 0;
    // Each line gets a number of its own, from 1 on.
    Door rooms{"127.0.0.1", 0, [this](auto ring) { return services.roomLink(++callers, ring); }};
    BackEndDoor backEnd{"127.0.0.1", 0, [this](const WebRequest& request) { return services.answer(request); }};

    std::string address() const { return "http://127.0.0.1:" + std::to_string(backEnd.port()) + "/v1/"; }
    House() {
        // Whatever token a line shows is taken as its user, so the seats can sign in by bare
        // numbers without having accounts.
        services.rooms.userOf = [](auto& token) { return token; };
        // The account that tables() signs in to each second; name and password have to match the
        // ones there.
        Accounts(services.backEnd).ofName("somebody", "a good one", {});
        services.serve();
    }
};

// Four people at each table; the first writes five times a second, and waits to hear it himself.
void tables(House& house, int count, std::chrono::seconds time) {
    using namespace room;
    // Checked before any line is opened: 100 tables need 400.
    if (4 * count > static_cast<int>(Door::linesAtOnce))
        throw std::runtime_error(
            fmt::format("{} tables need {} lines, and a door takes {} at once.", count, 4 * count, Door::linesAtOnce));
    struct Seat {
        std::unique_ptr<RoomLink> link;
        // `next` is when the seat has to write again; `sent` is when the unanswered message was
        // due, and its zero value means that nothing is awaited.
        Clock::time_point next = Clock::now(), sent = {};
    };
    std::deque<Seat> seats;
    std::string message;
    for (int i = 0; i < 4 * count; ++i) {
        auto& seat = seats.emplace_back(std::make_unique<TcpLink>("127.0.0.1", house.rooms.port()));
        const auto table = "table " + std::to_string(i / 4);
        seat.link->send(wire::pack(Request(SignIn{std::to_string(i), "v1"})));
        // Seats 0, 4, 8 and so on create a table and the three after each join it. The loop below
        // lets nobody go on before he has entered, so a table exists when the others ask for it.
        seat.link->send(wire::pack(i % 4 ? Request(Join{{}, table}) : Request(Create{{}, table, {}})));
        for (bool in = false; !in; std::this_thread::sleep_for(100us)) {
            while (seat.link->receive(message)) in |= std::holds_alternative<Entered>(wire::unpack<Event>(message));
            // Asked only after the waiting messages are read; without it a broken line would keep
            // this loop running for ever.
            if (seat.link->lost()) throw std::runtime_error(fmt::format("Line {} to the rooms is lost.", i + 1));
        }
    }
    std::atomic<bool> ends = false;
    // Calls the services directly, not through the back-end's door, on a thread of its own, so
    // that the tables' waits show what a sign-in costs them.
    std::thread signsIn([&] {
        for (; !ends; std::this_thread::sleep_for(1s))
            house.services.answer(
                {"POST", house.address() + "auth", {}, R"({"email":"somebody","password":"a good one"})"});
    });
    const Properties seat{{"slot_index", 3}, {"money", std::int64_t(1'250'000)}, {"cards", std::vector{4, 17, 30}}};
    // Packed once, so that the timed loop spends nothing on it.
    const auto write = wire::pack(Request(Deed(Write{Write::sender, seat, {}})));
    Waits waits;
    // Spreads the writers over the first 200 ms: of 400 seats, seat 200 begins after 100 ms.
    // Otherwise all tables would write at the same moment.
    for (std::size_t i = 0; i < seats.size(); ++i) seats[i].next = Clock::now() + 200ms * i / seats.size();
    for (const auto end = Clock::now() + time; Clock::now() < end; std::this_thread::sleep_for(200us))
        for (std::size_t i = 0; i < seats.size(); ++i) {
            auto& [link, next, sent] = seats[i];
            // The wait counts from the time the message was due, not from when this loop came
            // round to it, so a delay here is not hidden. The next one is due 200 ms after the
            // last due time, which holds the pace.
            if (i % 4 == 0 && Clock::now() >= next) link->send(write), sent = std::exchange(next, next + 200ms);
            // The first message after a write ends its wait and clears `sent`, so one write gives
            // one answer at most. The other three seats never set `sent`; their messages are just
            // read away.
            while (link->receive(message))  // others come and go at the beginning
                if (sent != Clock::time_point{}) waits.add(std::exchange(sent, {}));
        }
    // Has to come before the join, which may then still take the rest of a second's sleep.
    ends = true;
    signsIn.join();
    waits.print(std::to_string(count) + " tables, a sign-in each second");
}

// Each phone asks once a second, on a line of its own.
void phones(House& house, int count, std::chrono::seconds time) {
    const auto request = "GET /v1/heartbeats/check_connection HTTP/1.1\r\nHost: here\r\n\r\n"s;
    sockaddr_in at{};
    at.sin_family = AF_INET;
    at.sin_port = htons(static_cast<std::uint16_t>(house.backEnd.port()));
    at.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    // `lines` and `due` go side by side: the same index is the same connection, so they grow and
    // shrink together.
    std::vector<pollfd> lines;
    std::vector<Clock::time_point> due;
    Waits waits;
    const auto begun = Clock::now();
    // When the time is over no new line is opened, but the loop goes on until each open one is
    // answered or closed.
    for (int asked = 0; Clock::now() < begun + time || !lines.empty();) {
        // Request number n is due n / count seconds after the beginning: with 400 phones, one
        // every 2.5 ms. Being a loop, it catches up on whatever fell due during the poll.
        for (; Clock::now() < begun + time && Clock::now() >= begun + 1000000us * asked / count; ++asked) {
            const int line = ::socket(AF_INET, SOCK_STREAM, 0);
            if (::connect(line, reinterpret_cast<sockaddr*>(&at), sizeof at) != 0) throw std::runtime_error("refused");
            ::send(line, request.data(), request.size(), MSG_NOSIGNAL);
            lines.push_back({line, POLLIN, 0});
            // The planned time again, so a slow connect counts as waiting.
            due.push_back(begun + 1000000us * asked / count);
        }
        ::poll(lines.data(), lines.size(), 1);
        // From the back, since erasing moves only the entries behind, which have been seen
        // already.
        for (std::size_t i = lines.size(); i-- > 0;) {
            char answer[4096];
            if (!lines[i].revents) continue;
            // The first piece of an answer is enough. A line that closes or fails without one is
            // dropped and adds no time.
            if (::recv(lines[i].fd, answer, sizeof answer, 0) > 0) waits.add(due[i]);
            ::close(lines[i].fd);
            lines.erase(lines.begin() + static_cast<std::ptrdiff_t>(i));
            due.erase(due.begin() + static_cast<std::ptrdiff_t>(i));
        }
    }
    waits.print(std::to_string(count) + " phones");
}

}  // namespace

// The tables are done before the phones begin, so neither load disturbs the other's figures.
// Whatever is thrown on this thread ends here, as a message and exit code 1.
int main(int count, char** words) try {
    // A word that is left out takes the default.
    const auto number = [&](int at, int otherwise) { return at < count ? std::atoi(words[at]) : otherwise; };
    House house;
    const std::chrono::seconds time(number(3, 10));
    tables(house, number(1, 100), time);
    phones(house, number(2, 400), time);
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}

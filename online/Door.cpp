#include "online/Door.h"

#include <poll.h>
#include <sys/eventfd.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <vector>

#include "online/TcpLink.h"

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

static constexpr int lookEvery = 500;  // milliseconds after which it is seen who has been silent for too long
// Whoever calls has to sign in. Until then he takes up a place that costs him nothing, so one address gets few of them.
// Nor can it take up all places with many accounts.
static constexpr auto timeToSignIn = 5s;
static constexpr int strangersOfOneAddress = 16, linesOfOneAddress = 100;

Door::Door(Port port, NewLink newLink, int messagesInASecond)
    : port_(std::move(port)),
      newLink_(std::move(newLink)),
      messagesInASecond_(messagesInASecond),
      bell_(::eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)) {
    thread_ = std::thread([this] { serve(); });
}

Door::~Door() {
    ends_ = true;
    ::eventfd_write(bell_, 1);
    thread_.join();
    ::close(bell_);
}

void Door::serve() {
    struct Line {
        std::unique_ptr<TcpLink> outside;
        std::unique_ptr<RoomLink> inside;
        Port::Caller caller;
        Clock::time_point since = Clock::now();
        bool stranger = true;  // a service answers nobody before he has signed in
    };
    std::vector<Line> lines;
    std::vector<pollfd> sockets;
    const auto ring = [this] { ::eventfd_write(bell_, 1); };
    while (!ends_) {
        sockets.assign({{port_.socket(), POLLIN, 0}, {bell_, POLLIN, 0}});
        for (auto& line : lines) {
            const short events = line.outside->hasUnsent() ? POLLIN | POLLOUT : POLLIN;
            sockets.push_back({line.outside->socket(), events, 0});
        }
        ::poll(sockets.data(), sockets.size(), lines.empty() ? -1 : lookEvery);
        eventfd_t rings;
        ::eventfd_read(bell_, &rings);

        std::string message;
        for (std::size_t i = 0; i < lines.size(); ++i) {
            auto& line = lines[i];
            if (sockets[i + 2].revents)
                while (line.outside->receive(message)) line.inside->send(std::move(message));
            for (; line.inside->receive(message); line.stranger = false) line.outside->send(std::move(message));
        }
        std::erase_if(lines, [now = Clock::now()](auto& line) {
            return line.outside->lost() || line.inside->lost() || (line.stranger && now - line.since > timeToSignIn);
        });

        for (Port::Caller caller; (caller = port_.accept()).socket >= 0;) {
            int neighbours = 0, strangers = 0;
            for (auto& line : lines)
                if (line.caller.address == caller.address) ++neighbours, strangers += line.stranger;
            const bool crowd = neighbours >= linesOfOneAddress || strangers >= strangersOfOneAddress;
            if (lines.size() < linesAtOnce && (caller.fromHere || !crowd))
                lines.push_back({std::make_unique<TcpLink>(caller.socket, messagesInASecond_), newLink_(ring), caller});
            else
                ::close(caller.socket);
        }
    }
}

#include "online/Door.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>
#include <system_error>
#include <vector>

#include "online/TcpLink.h"

static constexpr std::size_t linesAtOnce = 400;
static constexpr int answerDelay = 5;  // milliseconds after which answers are looked for

Door::Door(const std::string& address, int port, NewLink newLink, int messagesInASecond)
    : newLink_(std::move(newLink)), messagesInASecond_(messagesInASecond) {
    sockaddr_in at{};
    at.sin_family = AF_INET;
    at.sin_port = htons(static_cast<std::uint16_t>(port));
    if (inet_pton(AF_INET, address.c_str(), &at.sin_addr) != 1) throw std::invalid_argument("No address: " + address);
    const int on = 1;
    socklen_t size = sizeof at;
    listening_ = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    setsockopt(listening_, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    if (::bind(listening_, reinterpret_cast<sockaddr*>(&at), size) != 0 || ::listen(listening_, 64) != 0 ||
        ::getsockname(listening_, reinterpret_cast<sockaddr*>(&at), &size) != 0) {
        const int why = errno;
        ::close(listening_);
        throw std::system_error(why, std::generic_category(), "Cannot listen on " + address);
    }
    port_ = ntohs(at.sin_port);
    thread_ = std::thread([this] { serve(); });
}

Door::~Door() {
    ends_ = true;
    thread_.join();
    ::close(listening_);
}

void Door::serve() {
    struct Line {
        std::unique_ptr<TcpLink> outside;
        std::unique_ptr<RoomLink> inside;
    };
    std::vector<Line> lines;
    std::vector<pollfd> sockets;
    while (!ends_) {
        sockets.assign(1, {listening_, POLLIN, 0});
        for (auto& line : lines) {
            const short events = line.outside->hasUnsent() ? POLLIN | POLLOUT : POLLIN;
            sockets.push_back({line.outside->socket(), events, 0});
        }
        ::poll(sockets.data(), sockets.size(), lines.empty() ? 100 : answerDelay);

        std::string message;
        for (std::size_t i = 0; i < lines.size(); ++i) {
            auto& [outside, inside] = lines[i];
            if (sockets[i + 1].revents)
                while (outside->receive(message)) inside->send(std::move(message));
            while (inside->receive(message)) outside->send(std::move(message));
        }
        std::erase_if(lines, [](auto& line) { return line.outside->lost() || line.inside->lost(); });

        for (int caller; (caller = ::accept(listening_, nullptr, nullptr)) >= 0;) {
            if (lines.size() < linesAtOnce)
                lines.push_back({std::make_unique<TcpLink>(caller, messagesInASecond_), newLink_()});
            else
                ::close(caller);
        }
    }
}

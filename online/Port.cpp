/*
 * Opens a listening IPv4 socket and takes callers from it without waiting for one. The constructor
 * either ends with the port taken or throws; moving passes the socket on, and whoever holds it
 * last closes it.
 */
#include "online/Port.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>
#include <system_error>
#include <utility>

Port::Port(const std::string& address, int number) {
    sockaddr_in at{};
    at.sin_family = AF_INET;
    at.sin_port = htons(static_cast<std::uint16_t>(number));
    if (inet_pton(AF_INET, address.c_str(), &at.sin_addr) != 1) throw std::invalid_argument("No address: " + address);
    const int on = 1;
    socklen_t size = sizeof at;
    socket_ = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    // Lets a restarted server have its port again while old connections of it are still running
    // out.
    setsockopt(socket_, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    if (::bind(socket_, reinterpret_cast<sockaddr*>(&at), size) != 0 || ::listen(socket_, 512) != 0 ||
        ::getsockname(socket_, reinterpret_cast<sockaddr*>(&at), &size) != 0) {
        // close could change errno, and no destructor runs for a constructor that throws.
        const int why = errno;
        ::close(socket_);
        throw std::system_error(why, std::generic_category(),
                                "Cannot listen on " + address + ":" + std::to_string(number));
    }
    // For number 0 this is the port that the system chose.
    number_ = ntohs(at.sin_port);
}

Port::Port(Port&& other) noexcept : socket_(std::exchange(other.socket_, -1)), number_(other.number_) {}
Port::~Port() {
    if (socket_ >= 0) ::close(socket_);
}

Port::Caller Port::accept() const {
    sockaddr_in from{};
    socklen_t size = sizeof from;
    Caller caller{::accept4(socket_, reinterpret_cast<sockaddr*>(&from), &size, SOCK_NONBLOCK | SOCK_CLOEXEC)};
    if (caller.socket < 0) return caller;
    char text[INET_ADDRSTRLEN] = "";
    inet_ntop(AF_INET, &from.sin_addr, text, sizeof text);
    caller.address = text;
    // A call from this machine through its address in the local network does not count.
    caller.fromHere = caller.address.starts_with("127.");
    return caller;
}

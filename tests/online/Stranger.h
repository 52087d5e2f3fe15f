/*
 * Sends raw bytes to a port over TCP and reads until the other side closes, for input that no
 * client would send.
 */
#pragma once
#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <string>

// Somebody who calls a port of this machine and says what he likes.
class Stranger {
public:
    explicit Stranger(int port, const std::string& says = {}) : socket_(::socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in at{};
        at.sin_family = AF_INET;
        at.sin_port = htons(static_cast<std::uint16_t>(port));
        at.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        EXPECT_EQ(::connect(socket_, reinterpret_cast<sockaddr*>(&at), sizeof at), 0);
        // After seven silent seconds recv gives up, so a test ends even if nobody hangs up.
        const timeval patience{7, 0};
        setsockopt(socket_, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        ::send(socket_, says.data(), says.size(), MSG_NOSIGNAL);
    }
    // A copy would close the same socket twice.
    Stranger(const Stranger&) = delete;
    ~Stranger() { ::close(socket_); }

    std::string hears() {  // until he is cut off
        std::string all;
        char part[4096];
        ssize_t got;
        while ((got = ::recv(socket_, part, sizeof part, 0)) > 0) all.append(part, static_cast<std::size_t>(got));
        // Both an orderly close and a reset count; running out of patience does not.
        isCutOff = got == 0 || errno == ECONNRESET;
        return all;
    }
    bool isCutOff = false;

private:
    int socket_;
};

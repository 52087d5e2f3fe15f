#pragma once
#include <atomic>
#include <chrono>
#include <memory>
#include <string>

#include "online/rooms/RoomLink.h"

// One TCP stream of messages, each behind its length. The calling end sends an empty message each second, which comes
// back at once: that measures the round trip and shows both ends that the other still lives.
class TcpLink : public RoomLink {
public:
    // Calls a service; what is sent meanwhile goes out when it answers.
    TcpLink(std::string host, int port);
    // A call that has been taken. Whoever calls is held to limits on size and rate.
    TcpLink(int socket, int messagesInASecond);
    ~TcpLink() override;

    void send(std::string message) override;
    bool receive(std::string& message) override;
    bool lost() const override;
    int roundTrip() const override;

    int socket() const { return socket_; }  // -1: none yet
    bool hasUnsent() const { return !out_.empty(); }
    void flush();

private:
    using Clock = std::chrono::steady_clock;
    struct Dialling;

    void put(std::string_view message);
    void read();
    bool take(std::string& message);
    bool tooMuch(std::size_t length);  // counts it, too
    int sinceSign() const;

    const bool caller_;
    const int messagesInASecond_ = 0;
    std::shared_ptr<Dialling> dialling_;
    int socket_ = -1;
    bool broken_ = false;
    std::string in_, out_;
    std::size_t taken_ = 0;  // of what has come in
    Clock::time_point heard_ = Clock::now(), signSent_ = {}, counted_ = {};
    int messages_ = 0;
    std::size_t bytes_ = 0;  // both within the second that began at counted_
    int roundTrip_ = 0;
    bool signAwaited_ = false;
};

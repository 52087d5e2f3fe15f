#pragma once
#include <atomic>
#include <functional>
#include <memory>
#include <string>
#include <thread>

#include "online/Port.h"
#include "online/rooms/RoomLink.h"

// Lets other machines reach a service: every line from outside gets a link of its own to it.
class Door {
public:
    static constexpr std::size_t linesAtOnce = 500;  // one more is closed as it comes

    // `ring` is to be called, on any thread, when something has come on the link or it is lost.
    using NewLink = std::function<std::unique_ptr<RoomLink>(std::function<void()> ring)>;
    // The links are made and used on the door's thread. A table sends hundreds of messages at once when a round begins;
    // in a chat, more than people type is a flood.
    Door(Port, NewLink, int messagesInASecond = 1000);
    Door(const std::string& address, int port, NewLink newLink, int messagesInASecond = 1000)
        : Door(Port(address, port), std::move(newLink), messagesInASecond) {}
    ~Door();
    int port() const { return port_.number(); }

private:
    void serve();

    Port port_;
    NewLink newLink_;
    int messagesInASecond_;
    int bell_;
    std::atomic<bool> ends_ = false;
    std::thread thread_;
};

#pragma once
#include <atomic>
#include <functional>
#include <memory>
#include <string>
#include <thread>

#include "online/rooms/RoomLink.h"

// Lets other machines reach a service: every line from outside gets a link of its own to it.
class Door {
public:
    using NewLink = std::function<std::unique_ptr<RoomLink>()>;
    // Throws when it cannot listen there. Port 0 takes any free one. The links are made and used on the door's thread.
    // A table sends hundreds of messages at once when a round begins; in a chat, more than people type is a flood.
    Door(const std::string& address, int port, NewLink, int messagesInASecond = 1000);
    ~Door();
    int port() const { return port_; }

private:
    void serve();

    NewLink newLink_;
    int messagesInASecond_;
    int listening_ = -1, port_ = 0;
    std::atomic<bool> ends_ = false;
    std::thread thread_;
};

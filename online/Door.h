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
    // Throws when it cannot listen there. Port 0 takes any free one. The links are made and used on the door's thread.
    Door(const std::string& address, int port, std::function<std::unique_ptr<RoomLink>()> newLink);
    ~Door();
    int port() const { return port_; }

private:
    void serve();

    std::function<std::unique_ptr<RoomLink>()> newLink_;
    int listening_ = -1, port_ = 0;
    std::atomic<bool> ends_ = false;
    std::thread thread_;
};

#pragma once
#include <functional>
#include <memory>
#include <string>

#include "online/backend/BackEnd.h"

// Lets other machines reach the back-end: an HTTP server.
class BackEndDoor {
public:
    // Throws when it cannot listen there. Port 0 takes any free one. `answer` is called on several threads of the door.
    BackEndDoor(const std::string& address, int port, std::function<BackEnd::Answer(const WebRequest&)> answer);
    ~BackEndDoor();
    int port() const;

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};

#pragma once
#include <functional>
#include <memory>
#include <string>

#include "online/Port.h"
#include "online/backend/BackEnd.h"

// Lets other machines reach the back-end: an HTTP server that reads whole requests within a time and a size, one for
// each connection. Slow callers hold up nobody.
class BackEndDoor {
public:
    // `answer` is called on several threads of the door. The request's header "caller" is the address that it came
    // from.
    using Answer = std::function<BackEnd::Answer(const WebRequest&)>;
    BackEndDoor(Port, Answer);
    BackEndDoor(const std::string& address, int port, Answer answer)
        : BackEndDoor(Port(address, port), std::move(answer)) {}
    ~BackEndDoor();
    int port() const;

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};

#pragma once
#include <string>

// A line on which nothing has come for so many seconds is given up, by either end.
constexpr int silenceAllowed = 8;

// The way to a service: in memory, or a line to another machine.
class RoomLink {
public:
    virtual ~RoomLink() = default;
    virtual void send(std::string message) = 0;
    virtual bool receive(std::string& message) = 0;  // false: nothing has come
    virtual bool lost() const = 0;
    virtual int roundTrip() const = 0;  // in milliseconds
};

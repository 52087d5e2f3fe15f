#pragma once
#include <string>

// A port of this machine that has been taken. Whoever calls it waits until somebody accepts.
class Port {
public:
    // Throws a std::system_error; std::errc::address_in_use when somebody else has it. 0 takes any free one.
    Port(const std::string& address, int number);
    Port(Port&&) noexcept;
    ~Port();

    struct Caller {
        int socket = -1;  // the receiver's to close; -1: nobody waits
        std::string address;
        bool fromHere = false;  // from this machine
    };
    Caller accept() const;

    int number() const { return number_; }
    int socket() const { return socket_; }

private:
    int socket_ = -1, number_ = 0;
};

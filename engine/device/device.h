#pragma once
#include <string>

// What a phone has beside the game. Each part is an interface with its desktop form, and every answer of it can be
// injected by a test.
class Device {
public:
    virtual ~Device() = default;
    std::string uniqueId;  // of this installation; a guest's only credential
};

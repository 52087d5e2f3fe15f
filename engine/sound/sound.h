#pragma once
#include <string>

// Plays clips by name. Without a sound card nothing is heard, and everything else goes on.
class Sound {
public:
    virtual ~Sound() = default;
};

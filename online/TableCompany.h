#pragma once
#include <cstdint>
#include <string>
#include <vector>

// Who is together in a room, as the room service tells the back-end.
struct TableCompany {
    std::int64_t room = 0;  // its number: names come again
    std::string name, master;
    std::vector<std::string> people;  // user ids; nobody: the room has gone
    bool open = true;
    bool hasBank = true;  // its game is played against a dealer
    std::string dealer;   // none: the first who pays a bank is it
    std::string money = "credits";
    std::string game = {};
};

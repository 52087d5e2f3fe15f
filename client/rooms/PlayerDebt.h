#pragma once
#include <cstdint>
#include <string>

// What a player who is all in still owes to the pot.
struct PlayerDebt {
    std::string userID;
    std::int64_t debt = 0;
};

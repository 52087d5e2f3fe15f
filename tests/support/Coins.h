#pragma once
#include <cstdint>
#include <map>
#include <string>

#include "online/backend/BackEnd.h"

// Every coin of a house, added up from the back-end's own ledger. What lies in a pot only the room knows.
class Coins {
public:
    explicit Coins(const BackEnd& backEnd) : backEnd_(backEnd) { reads(); }

    void reads();  // the ledger's new lines
    // The same at all times, but for a coin of each payout, whose tenth is rounded.
    std::int64_t all(std::int64_t pot) const { return held + pot + commission - given; }

    std::int64_t held = 0;        // by players, stakes and banks included
    std::int64_t commission = 0;  // a tenth of what was won at showdowns
    std::int64_t given = 0;       // from outside: to bots who ran low, and by tests
    int payouts = 0;
    std::int64_t lines = 0;                        // that have been read
    std::map<std::string, std::int64_t> balances;  // by player and kind

private:
    const BackEnd& backEnd_;
};

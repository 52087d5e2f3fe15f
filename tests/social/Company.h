#pragma once
#include <deque>
#include <string>
#include <vector>

#include "tests/support/Phone.h"

// Company with accounts of their own, at the hub. Their names are also those of
// their accounts.
class Company {
public:
    explicit Company(std::vector<std::string> names);

    Phone& operator[](std::size_t i) { return phones_[i]; }
    void waits(double seconds) { stage.advance(seconds); }
    void buysStickers(std::size_t i);  // the pack of the owl
    void sits(std::size_t i);          // at a table of the first tier
    std::string nickname(std::size_t i);
    static bool sitting();  // this client

    Stage stage;
    std::vector<std::string> names, players;  // and their ids

private:
    std::deque<Phone> phones_;
};

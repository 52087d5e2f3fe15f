#pragma once
#include "online/backend/Books.h"

// Takes old rounds, letters and notices out of the books while the house runs: a few at a time, so no table waits.
class Broom {
public:
    explicit Broom(Books&);
    void sweeps();  // to be called again and again

private:
    void beginsDay();

    Books& books_;
    Books::Time last_;                             // when it was here
    std::chrono::system_clock::duration lived_{};  // by the house, on this day
    std::string today_;                            // empty: nothing is old yet
    std::size_t kind_ = 0;
    std::string id_;  // where it has stopped
};

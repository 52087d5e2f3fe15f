#pragma once
#include <string>

#include "online/backend/Books.h"

// What may be tried only so often: passwords, one-time codes, text messages. Each try is kept for a day under the name
// of whoever or whatever it concerns.
struct Attempts {
    Books& books;

    int count(const std::string& what, std::chrono::seconds within = std::chrono::hours(24)) const;
    void add(const std::string& what) const;
};

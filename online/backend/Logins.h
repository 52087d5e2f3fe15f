#pragma once
#include <string>

#include "online/backend/Books.h"

// How people prove who they are. `kind` is "guest", "name", "email", "phone", "facebook" or "apple".
struct Logins {
    Books& books;

    std::string userOf(const std::string& kind, const std::string& name) const;  // empty: nobody
    // The account with this name and password; empty for a wrong one.
    std::string check(const std::string& name, const std::string& password) const;
    void add(const std::string& kind, const std::string& name, const std::string& user,
             const std::string& password = {}) const;

    // A new account and its player, with the starting bonus. Gives the account's id.
    std::string open(const std::string& name, Json more) const;
    static Json pictures(const std::string& name);          // one of the game's own, as a player's
    std::string guest(const std::string& device) const;     // the account that belongs to a device; made at first
    std::string newSession(const std::string& user) const;  // gives its token
};

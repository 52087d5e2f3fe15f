#pragma once
#include <map>
#include <string>

#include "online/backend/Books.h"

// Whoever guesses passwords is to need long for each, so checking one takes some 50 ms. That is done beforehand,
// without the lock that everybody needs: see BackEnd::passwordWork.
struct PasswordWork {
    std::string password;
    std::map<std::string, std::string> sealed;  // by salt: what is kept of it
    void run();
};

// How people prove who they are. `kind` is "guest", "name", "email", "phone", "facebook device" or
// "apple device".
struct Logins {
    Books& books;
    const PasswordWork* done = nullptr;
    std::string caller = {};  // the address that asks; new accounts of one other machine have a limit

    std::string userOf(const std::string& kind, const std::string& name) const;  // empty: nobody
    // The account with this name and password; empty for a wrong one.
    std::string check(const std::string& name, const std::string& password) const;
    void add(const std::string& kind, const std::string& name, const std::string& user,
             const std::string& password = {}) const;
    // What `check` will need, or `add` when there is no name.
    PasswordWork work(const std::string& name, const std::string& password) const;

    // A new account and its player, with the starting bonus. Gives the account's id.
    std::string open(const std::string& name, Json more) const;
    static Json pictures(const std::string& name);          // one of the game's own, as a player's
    std::string guest(const std::string& device) const;     // the account that belongs to a device; made at first
    std::string newSession(const std::string& user) const;  // gives its token
    void endSession(const std::string& token) const;        // on other devices he stays signed in
};

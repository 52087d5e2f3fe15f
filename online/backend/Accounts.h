#pragma once
#include <cstdint>
#include <string>

#include "online/backend/BackEnd.h"

// Puts accounts into the state that a test or a first start needs. Players are named by their ids.
class Accounts {
public:
    struct State {
        std::string name = "Guest";
        std::int64_t credits = 50000, gems = 0, keys = 0;
        std::string role = "player";  // or "moderator", "admin", "reseller"
        std::string bannedFor;        // the reason; empty: not banned
        bool isGuest = false;         // without what needs an account of one's own
        bool isBot = false;           // one of the house, who gives himself what he plays for
    };

    explicit Accounts(BackEnd& backEnd) : backEnd_(backEnd) {}

    // Each opens the account when there is none yet, puts it into this state and gives its player.
    std::string ofDevice(const std::string& device, const State&);
    // Throws where it would make a person's account a bot's.
    std::string ofName(const std::string& username, const std::string& password, const State&);

    // The house's bots sign in under these names, and nobody signs up under one.
    static std::string nameOfBot(int number);
    static bool isNameOfBot(const std::string& username);

    // The people and clans whom a newcomer finds. They move in once; nobody signs in to their accounts.
    void moveIn();

    void give(const std::string& player, const std::string& type, std::int64_t amount);        // "credits", "gems" ...
    void layOnTable(const std::string& player, const std::string& type, std::int64_t amount);  // as if he had paid it
    void befriend(const std::string& player, const std::string& other);
    void block(const std::string& player, const std::string& blocked);

private:
    std::string set(const std::string& user, const State&);
    BackEnd& backEnd_;
};

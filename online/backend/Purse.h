#pragma once
#include <map>

#include "online/backend/Books.h"

// The money on one table. A coin comes in by `take` alone, from a player's balance, and goes out by `pay`, to a
// player's, or by `keep`, to the house: none is made and none is lost. Who asks for more than lies here gets what lies
// here.
//
// The claims say whose it is meanwhile. What a player has paid is owed to him until he plays for it. Then it is his bet
// until somebody has won it:
//
//     take -> owed -> bet -> won -> pay
//
// What nobody claims is the dealer's bank.
class Purse {
public:
    struct Claim {
        std::int64_t owed = 0;  // his, whatever comes: it is no stake yet, or none any more
        std::int64_t bet = 0;   // a winner's, or his again if there is none
        std::int64_t won = 0;   // his, but for the commission
        bool bPaid = false;     // he has got something since his last stake
        bool bKeys = true;      // and may still find keys in this round
    };

    static void prepare(Books&);
    static std::vector<Purse> all(Books&);
    static std::int64_t house(Books&, const std::string& money);  // what it has kept

    Purse(Books&, const std::string& room, const std::string& name, const std::string& money);  // as the books have it
    void save() const;
    void remove();

    void take(const std::string& player, std::int64_t amount, Books::Reason);
    std::int64_t pay(const std::string& player, std::int64_t amount, Books::Reason);  // as much as lies here
    void keep(std::int64_t amount);

    void bets(const std::string& player, std::int64_t amount);          // of what is owed to him
    void putsIntoBank(const std::string& player, std::int64_t amount);  // likewise
    void award(const std::string& player, std::int64_t amount);         // no more than all bets
    bool forgets(const std::string& player);                            // unless something here is his

    std::int64_t amount() const { return amount_; }
    std::int64_t unclaimed() const;  // bets and bank: nobody's yet
    std::int64_t bank() const;

    const std::string room, name, money;      // "credits", "temporary_gems" ...
    std::string dealer;                       // whose bank it is
    std::map<std::string, Claim> claims;      // by player
    std::int64_t round = 0, roundBefore = 0;  // what was played for in the last two

private:
    std::int64_t sum(std::int64_t Claim::*) const;

    Books& books_;
    std::int64_t amount_ = 0;
};

#pragma once
#include <limits>
#include <map>
#include <set>

#include "online/TableCompany.h"
#include "online/backend/Purse.h"

// Who sits at which table, and by what rules the money in its purse changes hands. The room tells what happens, the
// players ask for their money, and either may come first, late or never: everybody gets what is his.
//
// - A stake is taken when the room hears of it, or when its player asks for that before.
// - A pot is awarded by the master, and its winner asks for it. What nobody has won goes back.
// - A hand against a dealer, and his bank, are paid as the room tells of them, and by nobody's request.
class Tables {
public:
    explicit Tables(Books&);  // what lay on the tables of a house that ended goes back

    // ---- what the room service tells
    void companyChanged(const TableCompany&);
    void laid(std::int64_t room, const std::string& user, std::int64_t stake);  // less than 0: taken out of the pot
    void laid(const std::string& player, std::int64_t stake);                   // where he sits
    // What the master gives him of a pot, and the number under which he asks for it; or what his hand against a dealer
    // has come to: see key::Hand.
    void awarded(std::int64_t room, const std::string& user, std::int64_t amount, const std::string& payment);
    void emptied(std::int64_t room);        // its pot: before the next one, what nobody has won goes back
    std::int64_t lying(std::int64_t room);  // that is nobody's yet

    // ---- who may do what. Whoever has left a room, or its master's role, has a minute for what he was about to do.
    bool leads(const std::string& player, std::string_view room);  // as the master of the room of this name
    bool plays(const std::string& player, std::string_view room);
    bool sits(const std::string& player);
    std::string tableOf(const std::string& player);  // an id that comes only once; empty: he sits at none
    bool settlesFor(const std::string& asker, const std::string& player);  // as master or dealer of his table

    // ---- what a player asks for, who is `why.by`
    enum In { Stake, NewBank };
    enum Out {
        WholePot,  // that the others have left
        WonRound,  // a pot less commission
        Refund,    // of a stake
    };
    void payIn(const std::string& player, const std::string& money, std::int64_t amount, In, const Books::Reason& why);
    void payOut(const std::string& player, const std::string& money, std::int64_t amount, Out,
                const Books::Reason& why);

    // ---- what a round brings beside its money
    void beginRound(std::string_view room);
    bool findsKeys(const std::string& player);  // once for each round that he has paid into
    // What counts of these points in a contest: in all no more than was paid in this round and the one before, where a
    // gem counts 5.
    std::int64_t scores(const std::string& player, const std::string& contest, std::int64_t points,
                        std::int64_t atMost = std::numeric_limits<std::int64_t>::max());

private:
    static constexpr std::int64_t mostCoins = 1'000'000'000'000'000;  // nobody has more, whatever somebody says

    // What the house has done at the word of the room. The player's own request for it may still come, and moves
    // nothing then.
    struct Ahead {
        std::int64_t taken = 0;
        std::set<std::string> paid;  // the numbers of his requests for pots
    };
    struct Pot {
        std::map<std::string, std::int64_t> laid, won;  // by player
        std::map<std::string, std::string> payments;    // the numbers of the winners' requests
        bool bAwarded = false;                          // or void: the next stake begins another one
    };
    struct Bank {
        bool bPlayed = false;                                     // somebody has bet against it
        std::vector<std::pair<std::string, std::int64_t>> debts;  // in this round, by player
    };
    struct Room {
        std::string id, name, game, money, master;
        std::string dealer;   // as the room names him; none: whoever pays the first bank is it
        bool hasBank = true;  // its game is played against a dealer
        bool open = true;
        std::vector<std::string> people;
        std::map<std::string, Books::Time> left, led;  // who has gone lately, and who was the master

        Pot pot;
        Bank bank;
        std::map<std::string, Ahead> ahead;                        // by player
        std::map<std::string, std::int64_t> scored, scoredBefore;  // by player and contest, in the last two rounds

        bool has(const std::string& player) const;
        bool knows(const std::string& player) const;  // he is here or has left
    };

    void forgetEmptyRooms();
    void forgetLeavers(Room&, Purse&);
    Room* roomOf(const std::string& player);
    Room* roomNamed(std::string_view name);
    bool lately(const std::map<std::string, Books::Time>&, const std::string& player) const;
    bool leads(const std::string& player, const Room&) const;
    bool plays(const std::string& player, const Room&) const;

    Purse purseOf(const Room& room) { return {books_, room.id, room.name, room.money}; }
    void pay(Purse&, const std::string& player, std::int64_t amount, const Books::Reason&);
    void giveBack(Purse&, std::int64_t Purse::Claim::*, const char* reason);  // of everybody
    void giveBackAll(Purse&);
    void goesHome(Room&, const std::string& player);
    void lay(Room&, const std::string& player, std::int64_t stake);
    static std::int64_t due(const Room&, const Purse&, const Purse::Claim&, Out, bool bMaster);
    bool mayAward(const Room&, const Books::Reason& why) const;

    static float rate(std::string_view money);
    static std::int64_t commission(std::int64_t amount, std::string_view money);

    // ---- Tables_pots.cpp
    void layIntoPot(Room&, Purse&, const std::string& player, std::int64_t stake);
    void takeOutOfPot(Room&, Purse&, const std::string& player, std::int64_t stake);
    void award(Room&, Purse&, const std::string& player, std::int64_t all);
    void payWinner(Room&, Purse&, const std::string& player, std::int64_t amount, Out, const Books::Reason&);
    void payWinners(Purse&);
    void endPot(Room&, Purse&);

    // ---- Tables_banks.cpp
    void openBank(Room&, const std::string& player, std::int64_t amount, const Books::Reason&);
    void settleHand(Room&, const std::string& player, std::int64_t gets);
    void closeBank(Room&, Purse&);

    Books& books_;
    std::map<std::int64_t, Room> rooms_;
};

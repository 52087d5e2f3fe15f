#pragma once
#include <limits>
#include <map>

#include "online/TableCompany.h"
#include "online/backend/Books.h"

// What lies on the tables. Each room that was opened has a purse for each kind of money, in which pot, bets and bank
// lie together. What goes in comes from a player; what comes out goes to a player or, as commission, to the house:
// nobody can win what nobody has lost. Beside the purse stands who has a claim to it: to his bet until the round is
// settled, to what the master has awarded to him, and to the bank as its dealer. Who asks for more than lies there for
// him gets what lies there.
//
// Hands against a dealer, and his bank, are paid as the room tells of them, in that order, and by nobody's request.
//
// A stake is taken when the room hears of it, or when its player's own request comes before that: so each lies there
// before its round ends, whatever becomes of the request and of who sent it.
class Tables {
public:
    explicit Tables(Books&);  // what lay on the tables of a house that ended goes back

    // ---- what the room service tells
    void see(const TableCompany&);
    void award(std::int64_t room, const std::string& user, std::int64_t amount);  // or settle his hand: see key::Hand
    void hear(std::int64_t room, const std::string& user, std::int64_t stake);    // less than 0: taken out of the pot
    void hear(const std::string& player, std::int64_t stake);
    void empty(std::int64_t room);          // its pot: before the next one, what nobody has won goes back
    std::int64_t lying(std::int64_t room);  // that is nobody's yet

    // ---- who may do what. Whoever has left a room, or its master's role, has a minute for what he was about to do.
    bool leads(const std::string& player, std::string_view room);  // as the master of the room of this name
    bool plays(const std::string& player, std::string_view room);
    bool sits(const std::string& player);
    std::string tableOf(const std::string& player);  // an id that comes only once; empty: he sits at none
    bool settlesFor(const std::string& asker, const std::string& player);  // as master or dealer of his table

    // ---- a payment into the purse, or out of it. `why.by` asks for it.
    enum Way {
        Pot,       // an ante, a bet or raise; or a pot that was won
        WonRound,  // a pot that was won, less commission
        Bet,       // against a dealer
        Bank,      // opened
        Refund,    // a bet goes back
    };
    void payIn(const std::string& player, const std::string& type, std::int64_t amount, Way, const Books::Reason&);
    void payOut(const std::string& player, const std::string& type, std::int64_t amount, Way, const Books::Reason&);

    bool findsKeys(const std::string& player);  // once for each round that he has paid into

    void beginRound(std::string_view room);
    // What counts of these points in a contest: in all no more than was paid in this round and the one before, where a
    // gem counts 5.
    std::int64_t scores(const std::string& player, const std::string& contest, std::int64_t points,
                        std::int64_t atMost = std::numeric_limits<std::int64_t>::max());

    // ---- for whoever checks that the money adds up
    std::map<std::pair<std::string, std::string>, std::int64_t> purses();  // by room name and money
    std::int64_t house(const std::string& type);  // commission, and banks of dealers who have left others alone

private:
    struct Stakes {                                     // of a pot
        std::map<std::string, std::int64_t> laid, won;  // by player
        bool awarded = false;                           // or void: the next stake begins another pot
    };
    // A player's own request and the word of the room come in either order. Whichever comes first moves the money, and
    // is remembered here until the other has come, which moves none.
    struct Errand {
        std::int64_t heard = 0;  // stakes that he has not asked for yet
        std::int64_t asked = 0;  // and those that the room has not heard of: they are owed to him
        std::int64_t late = 0;   // winnings that were paid before he asked for them
    };
    struct Room {
        std::string id, name, game, master;
        std::string dealer;   // as the room names him; none: whoever pays the first bank is it
        bool hasBank = true;  // its game is played against a dealer
        std::vector<std::string> people;
        bool open = true;
        std::map<std::string, Books::Time> left, led;              // who has gone lately, and who was the master
        std::map<std::string, std::int64_t> scored, scoredBefore;  // by player and contest, in the last two rounds
        std::string money;
        bool betAgainst = false;                                  // its bank
        std::vector<std::pair<std::string, std::int64_t>> debts;  // of that bank in this round, by player
        std::map<std::string, Stakes> pots;                       // by money
        std::map<std::string, Errand> errands;                    // by player
    };
    struct Purse {
        std::string room, name, type;
        std::string dealer;
        std::int64_t amount = 0, round = 0, roundBefore = 0;  // and what was paid into the last two rounds
    };
    // A stake is `owed` to its player until the room has heard of it, and his `bet` from then on. An award takes what
    // is `won` from all bets alike. What is still a bet when the next pot begins goes back.
    struct Claim {
        std::int64_t bet = 0, won = 0;
        std::int64_t owed = 0;   // whatever comes: it is no stake yet, or none any more
        std::int64_t ahead = 0;  // the master has paid him this before its award was heard of
        bool bPaid = false;      // he has got what was his of this round
        bool bKeys = true;       // and may still find keys in it
    };
    struct Lying : Purse {
        std::map<std::string, Claim> claims;  // by player; who had one stays
        std::int64_t sum(std::int64_t Claim::*) const;
        std::int64_t unclaimed() const { return amount - sum(&Claim::won) - sum(&Claim::owed); }
    };

    Room* roomOf(const std::string& player);
    Room* roomNamed(std::string_view name);
    bool lately(const std::map<std::string, Books::Time>&, const std::string& player) const;
    bool settles(const Room&, const Purse&, const std::string& asker) const;

    std::vector<Lying> purses(const Room&);
    Lying purse(const Room&, const std::string& type);
    void save(const Lying&);
    std::int64_t due(const Room&, const Lying&, const std::string& player, Way, const Books::Reason&) const;
    static float rate(std::string_view type);
    static std::int64_t commission(std::int64_t amount, std::string_view type);
    void pay(Lying&, const std::string& player, std::int64_t amount, const Books::Reason&);
    void keep(Lying&, std::int64_t amount);  // by the house
    void hear(Room&, const std::string& player, std::int64_t stake);
    void lay(Room&, Lying&, const std::string& player, std::int64_t amount, std::int64_t there, Way,
             const Books::Reason&);
    void payWinners(Lying&);
    void settle(Room&, Lying&);
    void goesHome(Room&, const std::string& player);
    void award(Room&, Lying&, const std::string& player, std::int64_t amount);
    void payPot(Room&, Lying&, const std::string& player, std::int64_t amount, Way, const Books::Reason&);
    void settleHand(Room&, Lying&, const std::string& player, std::int64_t gets);
    void closeBank(Room&, Lying&);
    void giveBack(Lying&);

    Books& books_;
    std::map<std::int64_t, Room> rooms_;
};

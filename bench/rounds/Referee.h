#pragma once
#include <deque>
#include <map>
#include <string>
#include <vector>

#include "client/core/GameType.h"
#include "online/Services.h"
#include "tests/support/Counting.h"

// Knows from the cards and bets that the rooms have heard of what everybody should have, and compares it with the
// ledger. Its hands and its sharing are its own: nothing here asks the game.
class Referee {
public:
    Referee(GameType game, Services& services);
    void listens();  // to a house that has begun anew, too

    void looks(int round);  // after every slice of time
    // Who has had too much or too little for so long that no payment can be on its way any more, and why he should
    // have something else. Each is told once.
    struct Finding {
        double since;
        std::string text;
    };
    std::vector<Finding> findings(double patience);
    bool agrees() const;                             // with every balance
    double paidAt(const std::string& player) const;  // the last time that a table did

    std::map<std::string, std::string> names;  // of players, for the findings

private:
    // Somebody's part in the running round. It stays when he leaves, and who comes back has another one.
    struct Seat {
        PlayerId id;
        std::string player, user, award;  // the last pot that he has won
        std::int64_t told = 0;            // the last that the room has heard of his money on the table
        std::int64_t bet = 0, money = 0;
        Hand cards;
        int dice = 0;
        double leftAt = 0;
        bool here = true, leaving = false, folded = false, active = false;
    };
    struct Table {
        std::vector<Seat> seats;
        Hand deck;                          // what is dealt of it, but for the first cards of each hand
        std::map<std::string, Hand> dealt;  // these, by account
        Hand open;                          // what lies there for all, at poker
        std::string master;
        std::int64_t pot = 0;
        bool runs = false;
        PlayerId last;       // who alone had not folded when the round ended
        PlayerId gettingUp;  // or, if there was none, who had just begun to leave
        // Of a game against a dealer:
        std::string dealer;
        PlayerId dealing;
        Hand dealersCards;
        std::int64_t bank = 0;
        std::vector<std::pair<std::string, std::int64_t>> debts;  // of the bank, by player
        bool betAgainst = false;
    };
    struct Account {
        std::int64_t right = 0, real = 0;
        // What may be added to that, one of each list: it depends on a moment that the rooms don't tell.
        std::vector<std::vector<std::int64_t>> perhaps;
        double agreed = 0;
        int round = 0;  // that was the last one then
        double moved = 0, paid = 0;
    };
    struct Reason {
        double at;
        std::string text;
    };

    struct Share {
        std::int64_t gets = 0, perhaps = 0;
    };

    void hears();
    void readsLedger();
    void looksAt(Table&, const RoomService::Table&);
    void hearsStake(Table&, Seat&, std::int64_t told);
    void hearsHand(Seat&, const Properties& told);
    bool plays(const Seat&) const;
    Strength handOf(const Table&, const Seat&) const;
    std::vector<Share> sharesOf(const Table&, const std::vector<bool>& plays) const;
    void sharesPot(Table&);
    void opensBank(Table&, const RoomService::Participant& dealer);
    void closesBank(Table&, bool isOpen);
    std::int64_t winsOfBank(const Table&, const Seat&) const;  // less than 0: loses
    std::int64_t dueBefore(const Table&, const Seat&) const;
    void settlesHand(Table&, Seat&, bool isVoid, std::int64_t told);
    void voidsBets(Table&);
    void givesBack(Table&);
    void owes(const std::string& player, std::int64_t amount, std::vector<std::int64_t> perhaps = {});
    void explains(const std::string& text) { reasons_.push_back({services_.now, text}); }
    std::string who(const std::string& player) const;

    const GameType game_;
    const bool hasBank_;
    Services& services_;
    std::map<std::string, Table> tables_;
    std::map<std::string, Account> accounts_;
    std::deque<Reason> reasons_;
    std::map<std::int64_t, std::string> rooms_;  // their names, by number
    std::map<std::string, int> banks_;           // that somebody has paid, and not opened yet
    std::int64_t lines_ = 0;                     // of the ledger, that have been read
    int round_ = 0;
};

#pragma once
#include <functional>
#include <string>
#include <vector>

#include "tests/support/Table.h"

// People at a card table for 100 coins. While time goes by, it is checked that nobody is asked beside another, that no
// card is held twice, and that every round comes to its end.
class CardTable {
public:
    CardTable(int players, std::int64_t coins, GameType game = GameType::Tamrel);
    Phone& operator[](int i) { return table[i]; }
    double now() { return table.stage.now(); }

    void waits(double seconds);
    void waitsUntil(const std::function<bool()>& test, double atMost);
    // Meanwhile everybody answers: accepts, bets the least, stands where he may, and else draws.
    void plays(const std::function<bool()>& until, double atMost);
    int asked() const { return asked_; }  // whose decision is open; -1: nobody's
    int nextAsked(double atMost = 40);    // waits until somebody has to decide
    void leaves(int i, const std::function<void(Phone&)>& how);
    void returns(int i);  // after his app has ended
    int master();         // as the others see it

    std::int64_t coins(int i);                  // by the back-end's ledger
    std::int64_t coinsOfAll();                  // everybody's, the pot, and what was kept as commission
    std::vector<std::int64_t> payments(int i);  // since the table was opened

    Table table;
    int people;
    int rounds = 0;  // that have ended
    double roundBegan = 0;
    std::int64_t pot = 0;
    std::vector<bool> here;
    std::function<void(int)> whenAsked;  // answers for that player

    BackEnd& backEnd();

private:
    void looks();

    std::vector<std::string> ids;
    std::size_t firstPayment = 0;
    int asked_ = -1;
    bool bRunning = false;
};

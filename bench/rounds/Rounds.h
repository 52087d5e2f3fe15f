#pragma once
#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "bench/rounds/Guest.h"
#include "bench/rounds/Payments.h"
#include "bench/rounds/Referee.h"
#include "tests/support/Coins.h"

// Five people at the tables of one game, what happens to them, and what has to hold all the same.
class Rounds {
public:
    // What may happen; by these names it can be chosen.
    struct Troubles {
        bool leaving = false, lines = false, pauses = false, freezes = false, payments = false, closing = false,
             emptying = false, house = false, devices = false;
        static const std::vector<std::pair<std::string, bool Troubles::*>> names;
    };

    Rounds(GameType game, unsigned seed, Troubles);
    void plays(int rounds);  // and then everybody goes
    void report();

private:
    static constexpr int people = 5;

    void step();
    void begins();
    void ends();

    // ---- what happens to people
    void happens(double in, int who, const std::string& what, std::function<void(Guest&)>);
    void disturbs();       // a round
    void disturbsPause();  // between two of them
    void leaves(int who, double in);
    void losesLine(int who, double in, double silence);
    void putsAside(int who, double in, double absence);
    void freezes(int who, double in, double absence);
    void closesTable(double in);
    void restartsHouse(double in);
    void usesTablet(int who, double in);
    void empties();  // one after the other, until one is alone, and he goes too
    int oneOf(int n) { return static_cast<int>(chance_() % static_cast<unsigned>(n)); }
    Guest& guest(int who) { return guests_[who]; }

    // ---- what must hold
    Guest* witness();
    void checksTimes();
    void checksMoney();
    void asksReferee(double patience);
    void lookAtDoor();
    std::string left();
    std::int64_t balanceOf(int who);
    void fails(const std::string& why);
    void says(const std::string& what);
    void writesLog();

    const GameType game_;
    const bool inTurn_;  // else all may be asked at the same time
    const Troubles troubles_;
    std::mt19937 chance_;
    Stage stage_;
    Payments payments_;
    Referee referee_;
    std::deque<Guest> guests_;
    std::vector<std::string> players_;  // by their ids at the back-end
    std::unique_ptr<Guest> tablet_;     // of one of them
    struct Event {
        double at;
        int who;
        std::string what;
        std::function<void(Guest&)> happens;
    };
    std::vector<Event> events_;
    std::deque<std::pair<double, std::string>> story_;  // of the last rounds
    std::string story(double from, double to) const;
    Coins coins_{stage_.services.backEnd};

    int rounds_ = 0, showdowns_ = 0, closed_ = 0, emptied_ = 0, restarts_ = 0, wrong_ = 0;
    bool running_ = false, failed_ = false;
    double changedAt_ = 0;      // when a round has begun or ended
    double emptyingSince_ = 0;  // 0: nobody is about to go
    double emptySince_ = 0;
    double asked_ = 0;  // seconds of the round that somebody had for an answer
    int cardRound_ = 0;
    std::int64_t checkedLines_ = 0;
};

#pragma once
#include <deque>
#include <random>
#include <string>

#include "client/core/GameType.h"
#include "tests/support/Phone.h"

// Somebody who plays by chance, in the frames of his own client: sits down, answers what he is asked, or keeps silent
// until his time is over, and comes back to the tables after whatever has taken him away.
class Guest {
public:
    Guest(Stage& stage, GameType game, int number, unsigned seed);
    static std::string deviceOf(int number) { return "guest-" + std::to_string(number); }

    void plays();  // from now on, and again after a restart of the app

    // What he sees; read between two slices.
    struct Sight {
        std::string room;
        bool seated = false, running = false, asked = false, master = false, deals = false;
        int cardRound = 0;
        std::int64_t coins = -1;  // as his screen says; -1: not signed in
    } sight;
    struct Done {
        int raises = 0, allIns = 0, folds = 0, timeOuts = 0, leaves = 0;
    } done;
    struct Line {
        double at;
        int who;
        std::string text;
    };
    std::deque<Line> log;    // the last of what his game has said
    double askedFor = 0;     // seconds
    double outside = 0;      // seconds without a table
    double leftAt = 0;       // the last one
    bool away = false;       // cannot answer or come back yet
    bool deaf = false;       // his line is dead, and he plays on
    bool goesHome = false;   // does not want to
    bool isSecond = false;   // another device of somebody who is here
    bool onlyLooks = false;  // at the hub

    Phone phone;  // its first requests come while it is made, and whoever answers them asks for what stands above

private:
    void frame();
    void looks();
    void answers();
    void comesBack();
    std::int64_t purse();
    int oneOf(int n) { return static_cast<int>(chance_() % static_cast<unsigned>(n)); }

    int number_;
    GameType game_;
    std::mt19937 chance_;
    bool thinks_ = false, funded_ = false, broke_ = false;
    double answersAt_ = 0, nextStep_ = 0;
};

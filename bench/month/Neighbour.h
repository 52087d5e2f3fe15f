#pragma once
#include <chrono>
#include <map>
#include <set>
#include <string>

#include "bench/rounds/Guest.h"

// Somebody who looks in every morning and evening, takes what the hub offers, and knows what was due to him.
class Neighbour {
public:
    Neighbour(Stage&, int number);

    Guest guest;
    const int number;
    std::string id, clan;
    std::map<std::string, int> due;  // how many of each kind of prize, from the first day on

    void comes();
    void goes(bool closesTheApp);
    void sitsDown(int table);  // of Tamrel, by its place in the list
    void getsUp();
    void takesPrizes(bool hasJustCome);
    void countsQuests();

private:
    void tapsEach(const std::string& button);
    void takesDay();
    void takesChests();
    void takesQuests();

    Phone& phone_ = guest.phone;
    enum { InUse, InPocket, Closed } rests_ = InUse;
    std::chrono::system_clock::time_point lastDay_{}, lastGold_{};
    std::set<std::string> finished_;  // quests, each with its day
};

#pragma once
#include <chrono>
#include <set>
#include <string>
#include <vector>

#include "bench/rounds/Guest.h"

// A payment that somebody has to get, or has got. What a chest holds is drawn: it is due between two amounts.
struct Prize {
    std::string who, kind, what, money;  // a player or a clan; "quest", and which one
    std::int64_t least = 0, most = least;
    auto operator<=>(const Prize&) const = default;
};

// Somebody who looks in every morning and evening, takes what the hub offers, and knows what was due to him.
class Neighbour {
public:
    Neighbour(Stage&, int number);  // the first of so many founds a clan for them
    static constexpr std::size_t ofAClan = 3;

    Guest guest;
    const int number;
    std::string id, clan;
    std::vector<Prize> due;  // from the first day on

    void takesIn(Neighbour& other);  // to his clan
    void sharesOut();                // what his clan has won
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
    std::size_t days_ = 0;                                     // of the calendar
    std::set<std::pair<std::string, std::int64_t>> finished_;  // quests, each with its day
};

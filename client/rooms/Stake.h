#pragma once
#include <cstdint>

// What the local player has paid into the running round, ante included: his "cur_bet_money", written from here only.
// What it was stays in GlobalVariables::playerBetMoney until the next round, for whoever reports it.
struct Stake {
    static std::int64_t lies();                // on the table still
    static void pay(std::int64_t amount);      // and his balance shows it at once
    static void refused(std::int64_t amount);  // by the house
    static std::int64_t takeBack();            // all of it, once
    static void settled();                     // it is somebody's now
    static std::int64_t bank();                // what he, the dealer, loses if he leaves the others
    // Somebody has bet against it; until then it goes home with him.
    static void bankIsPlayedFor(bool bPlayed = true);
    static bool isBankPlayedFor();

    // Everybody's: the pot or the bank, as the room says it, and no more than the house holds there.
    static std::int64_t pot();
};

#pragma once
#include <string_view>

#include "online/rooms/value.h"

// What tells the games at the tables apart, for the clients and for the services. What only one of them does stays with
// its manager.
struct Game {
    std::string_view type;     // its GameType
    std::string_view manager;  // the class that runs its table
    std::string_view name;     // in rooms that are made in the older browser
    int seats;
    int stakesToEnter, stakesToStay;  // as many times the table's stake; who may enter can play the first round
    int highestBet;                   // in a turn, as many times the stake; 0: no matter, or all that somebody has
    int hiddenCards;                  // the first ones of a hand, face down for the others until it is shown
    bool bPoker = false;              // bets in turn, hands compared as poker hands
    bool bTamrel = false;             // with its 28 cards
    bool bBanker = false;             // everybody against one, who holds the bank
    bool bDice = false;
};

// "ShanKoeMee" or "shan_koe_mee"; of anything else: the main game.
const Game& gameNamed(std::string_view);
const Game& gameOf(const Properties& room);                      // private ones tell the main game by a number
bool isSameGame(std::string_view name, std::string_view other);  // in any of the forms that rooms use

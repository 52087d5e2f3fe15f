#pragma once
#include <string>
#include <vector>

#include "client/core/GameType.h"

// A second way of counting, from the rules alone: what the game says of a hand must agree with it.
using Hand = std::vector<std::string>;  // names of cards

int lastDigit(const Hand&);
int countedScore(GameType, const Hand&);

// The rules of poker, written down as a list of numbers to compare.
using Strength = std::vector<int>;
Strength strengthOf(const Hand&);  // of the best five

// Shan Koe Mee: how many times the stake a player wins of the dealer; below 0: loses.
int wonOfDealer(const Hand& player, const Hand& dealer);

#pragma once
#include <string>
#include <vector>

#include "client/cards/CardBrief.h"
#include "client/core/GameType.h"

// A second way of counting, from the rules alone: what the game says of a hand must agree with it.
using Hand = std::vector<std::string>;  // names of cards

int lastDigit(const Hand&);
int countedScore(GameType, const Hand&);

// The rules of poker, written down as a list of numbers to compare.
using Strength = std::vector<int>;
Strength strengthOf(const std::vector<CardBrief>&);  // of the best five

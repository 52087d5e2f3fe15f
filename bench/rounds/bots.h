#pragma once
#include <string>

// Eight bots with orders of their own fill the tables of a tier, play, leave and come back. False when they do not.
bool letBotsPlay(const std::string& game, double hours);

#pragma once
#include "client/core/GlobalVariables.h"
#include "online/rooms/games.h"

inline const Game& game(GameType type) { return gameNamed(nameOf(type)); }  // of one without tables: the main game
inline const Game& game() { return game(GlobalVariables::gameType); }       // at the chosen table

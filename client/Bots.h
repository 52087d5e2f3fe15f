#pragma once
#include <string>

#include "client/Game.h"

class BackEnd;

// A bot plays as anybody does, by itself: see AIGameController. This opens its account, writes its orders into its
// folder and tells how to start it.
GameOptions botFor(BackEnd&, const std::string& folder, int number, const std::string& game,
                   const std::string& place = "Yangon");

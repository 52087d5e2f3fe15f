#pragma once
#include <string>

#include "client/Game.h"
#include "online/rooms/value.h"

class BackEnd;

// A bot plays as anybody does, by itself: see AIGameController. This opens its account, writes its orders into its
// folder and tells how to start it. Without a game it waits in the hub until it is called.
GameOptions botFor(BackEnd&, const std::string& folder, int number, const std::string& game = {},
                   const std::string& place = "Yangon");

// What a house says to a bot that waits, on the bot's thread.
bool waitsInHub();
void joinTable(const std::string& room, const Properties&);
void leaveTable();  // after the round

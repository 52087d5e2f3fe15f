#pragma once
// Who may do what in a room. The master runs the round, and in the games against a dealer he does, too; so both write
// what they like there, but for the won money, which only the master awards. What the others write is listed in
// rights.cpp.
#include <string>
#include <string_view>

#include "online/rooms/value.h"

// The roles that may close any table.
inline bool isModerator(std::string_view role) { return role == "admin" || role == "moderator"; }

// Whether this room's game is played against a dealer, and his account.
bool hasDealer(const Properties& room);
std::string dealerOf(const Properties& room);
// What its players play with.
std::string moneyOf(const Properties& room);

// How much a number grows by this write.
std::int64_t rise(const Properties& table, const Properties& changed, std::string_view key);

// The writer, who is not the master, by his account; `room` is the room's table as it stands.
bool mayWriteRoom(const Properties& room, const Properties& changed, const std::string& writer);
bool mayWriteOther(const Properties& room, const Properties& changed, const std::string& writer);  // a participant's
bool mayWriteOwn(const Properties& changed);  // of what the master has awarded to him: that he has taken it

#pragma once
// Who may do what in a room.
#include <string_view>

// The roles that may close any table.
inline bool isModerator(std::string_view role) { return role == "admin" || role == "moderator"; }

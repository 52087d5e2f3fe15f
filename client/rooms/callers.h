#pragma once
#include "online/rooms/RoomClient.h"

// Who may call a method from afar. An object listens to its owner, one of the scene to the master; some methods listen
// to others, too. Everybody else is refused.
bool mayCall(const NetObjectView&, std::string_view method, const Values& arguments, const Player& by);

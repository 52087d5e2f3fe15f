/*
 * Reads a room's name, max_players and player_count from a JSON object.
 */
#include "client/rooms/MyRoomInfo.h"

#include "client/core/OV_Utility.h"

MyRoomInfo::MyRoomInfo(const Json& data)
    : MyRoomInfo(OV_Utility::ParseString(data, "name"), OV_Utility::ParseInt(data, "max_players"),
                 OV_Utility::ParseInt(data, "player_count")) {}

#include "client/catalogue/OV_PlayerRoomInfo.h"

#include "client/core/Fields.h"

void OV_PlayerRoomInfo::SetData(const Json& data) {
    readFields(data, "player_id", player_id, "fb_id", fb_id, "player_name", player_name, "user_id", user_id,
               "environment_type", environment_type, "game_type", game_type, "type", type, "room_info", room_info);
}

void OV_PlayerRoomInfo::InformRoomJoinStatus(std::string, std::string, std::string, Json, Reply) {}
void OV_PlayerRoomInfo::GetFriendRooms(std::string, int, int, Reply) {}

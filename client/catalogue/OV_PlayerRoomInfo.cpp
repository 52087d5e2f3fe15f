/*
 * Reads a friend's room out of JSON and puts together two request bodies that are handed back to
 * the caller as Json. The Reply parameters have no name here, so neither method runs a callback.
 */
#include "client/catalogue/OV_PlayerRoomInfo.h"

#include "client/core/Fields.h"

void OV_PlayerRoomInfo::SetData(const Json& data) {
    // Only these eight keys are read: the base's SetData is not called, so the fields of
    // OV_Resource keep the values they had.
    readFields(data, "player_id", player_id, "fb_id", fb_id, "player_name", player_name, "user_id", user_id,
               "environment_type", environment_type, "game_type", game_type, "type", type, "room_info", room_info);
}

Json OV_PlayerRoomInfo::InformRoomJoinStatus(std::string environment_type, std::string game_type, std::string type,
                                             Json room_info, Reply) {
    return unsent({{"environment_type", environment_type},
                   {"game_type", game_type},
                   {"type", type},
                   {"room_info", OV_Extensions::toJson(room_info)}});
}
Json OV_PlayerRoomInfo::GetFriendRooms(std::string environment_type, int page_index, int count_per_page, Reply) {
    return unsent(
        {{"environment_type", environment_type}, {"page_index", page_index}, {"count_per_page", count_per_page}});
}

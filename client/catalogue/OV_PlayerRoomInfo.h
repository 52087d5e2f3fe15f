#pragma once
#include "client/core/OV_Resource.h"

// The room that a friend plays in. Its requests are put together and sent nowhere.
class OV_PlayerRoomInfo : public OV_Resource {
public:
    OV_PlayerRoomInfo() = default;
    explicit OV_PlayerRoomInfo(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string player_id, fb_id, player_name, user_id, environment_type, game_type, type;
    Json room_info = Json::object();

    static Json InformRoomJoinStatus(std::string environment_type, std::string game_type, std::string type,
                                     Json room_info, Reply to = {});
    static Json GetFriendRooms(std::string environment_type, int page_index, int count_per_page, Reply to = {});
};

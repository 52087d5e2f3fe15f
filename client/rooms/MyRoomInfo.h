#pragma once
#include <cstdint>
#include <string>

#include "engine/storage/json.h"

// A room as a message of the lobby chat tells of it.
struct MyRoomInfo {
    MyRoomInfo() = default;
    MyRoomInfo(std::string name, std::int32_t max_players, std::int32_t player_count)
        : name(std::move(name)), max_players(max_players), player_count(player_count) {}
    explicit MyRoomInfo(const Json& data);

    std::string name;
    std::int32_t max_players = 0, player_count = 0;
};

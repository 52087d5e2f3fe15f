#pragma once
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"

using RoomKey = PhotonEnums::Room;
using PlayerKey = PhotonEnums::Player;

// What the room, or one of its people, says of the running round.
struct Round {
    static bool is(const char* key) { return PhotonUtility::GetRoomProperties<bool>(key); }
    static std::int32_t number(const char* key) { return PhotonUtility::GetRoomProperties<std::int32_t>(key); }
    static std::int64_t money(const char* key) { return PhotonUtility::GetRoomProperties<std::int64_t>(key); }
    static std::string text(const char* key) { return PhotonUtility::GetRoomProperties<std::string>(key); }
    static std::vector<std::int32_t> order() {
        return PhotonUtility::GetRoomProperties<std::vector<std::int32_t>>(RoomKey::Indexes);
    }

    static bool is(const Player& p, const char* key) { return PhotonUtility::GetPlayerProperties<bool>(p, key); }
    static std::int32_t number(const Player& p, const char* key) {
        return PhotonUtility::GetPlayerProperties<std::int32_t>(p, key);
    }
    static std::int64_t money(const Player& p, const char* key) {
        return PhotonUtility::GetPlayerProperties<std::int64_t>(p, key);
    }
    static std::string text(const Player& p, const char* key) {
        return PhotonUtility::GetPlayerProperties<std::string>(p, key);
    }

    // From the start to the end of a round; a new table has not played any.
    static bool runs() {
        const auto found = rooms().properties().find(RoomKey::RoundCompleted);
        return found != rooms().properties().end() && found->second == Value(false);
    }

    static void write(const Properties& changed) { PhotonUtility::SetRoomPropertiesArray(changed); }
    static void write(const Player& p, const Properties& changed) {
        PhotonUtility::SetPlayerPropertiesArray(p, changed);
    }
};

#pragma once
#include <map>
#include <set>
#include <string>

#include "engine/engine.h"
#include "online/rooms/RoomClient.h"

class FontSelector;
class PhotonNetworkManager;
enum class GameType : int;
enum class EnvironmentType : int;

// Counts the people in the listed rooms, and keeps the table manager while its player is at a table.
class PhotonRoomInfoManager : public Script {
public:
    static PhotonRoomInfoManager* instance() { return sceneSingleton<PhotonRoomInfoManager>(); }

    // Before the room service is asked for a room: the table manager turns its answers into events.
    void InitialiseCardGameScripts();
    static bool HasTable(GameType game);  // with rounds of its own
    void RemoveCardGameScripts();
    void AssignBetText();

    // ---- how many play, as of the last count; "RoomInfoUpdated" tells of a new one every 5 s
    void ParseAllRoomsInfo();
    // With this client's build; for "credits" or "gems", or both.
    int GetPlayersCount(GameType type, EnvironmentType environmentType, std::string_view money = "");
    int GetPlayersCount(GameType type);
    int GetTotalPlayers() const { return totalPlayers; }
    int GetTotalRooms() const { return totalRooms; }
    int totalPlayers = 0, totalRooms = 0;

    void RespondRequestToJoin(const std::string& sender_player_id, const std::string& receiver_player_id, bool status);
    void RequestToJoinRPC(std::string sender_name, std::string sender_player_id, std::string receiver_player_id);
    void RespondRequestToJoinRPC(std::string sender_player_id, std::string receiver_player_id, bool status);

    void created() override;
    void started() override;

    Ref<FontSelector> txtTotalBet;  // lies on the table; each table manager gets it

private:
    void onPlayerRefresh(bool);
    struct Kind {  // of a room, as the list tells it
        GameType game;
        std::string environment, money;
        std::int64_t build;
        auto operator<=>(const Kind&) const = default;
    };
    template <class Test>
    int count(GameType type, Test isMeant);
    std::map<Kind, int> dataTable;
    std::set<std::string> askedToJoin;  // who has, by his account
    Ref<PhotonNetworkManager> tableManager;
};

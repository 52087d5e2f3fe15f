#pragma once
#include "client/rooms/MyRoomInfo.h"
#include "engine/engine.h"
#include "online/rooms/RoomClient.h"

enum class GameType : int;
enum class EnvironmentType : int;

// Brings the player into a room, and then to its table.
class RoomInfoManager : public Script {
public:
    static RoomInfoManager* instance() { return sceneSingleton<RoomInfoManager>(); }

    static int NumSeats();  // of a table of the chosen game

    // Any open room of this kind, or else a new one. GlobalVariables holds the game, the stake and the currency, and
    // the table manager has been added.
    void JoinRandomRoom(EnvironmentType environmentType, bool bGem, std::int64_t requiredCredits);
    void CreatePrivateRoom(GameType gameType, const std::string& roomName, bool bGem, int minimumBet,
                           const std::string& password);
    void JoinRoom(const std::string& roomName, const std::string& password = {});
    void LookElsewhere();  // nobody gives him a seat here
    void GiveUp();         // he has gone elsewhere before a table has opened

    void onFailedCreateRoom(bool);
    void onFailedJoinRandomRoom(bool);
    void onFailedJoinRoom(bool);
    void onCreatedRoom(bool);
    Routine LoadGame();  // from inside the room to the table

    void enabled() override;

    std::string curRoomName;           // of the room last asked for
    std::int64_t requiredCredits = 0;  // the stake of an all-in table
    bool bAnyTable = false;            // of this kind would do
    bool bLoadingGame = false;

private:
    void Create(const std::string& name, const std::string& password = {});
    Routine TryAnotherTable();
    void tellFriends();  // the group that waits for a room

    std::string curPassword;  // of the room that is being made
};

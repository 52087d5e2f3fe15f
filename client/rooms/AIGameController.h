#pragma once
#include "client/core/GlobalVariables.h"
#include "client/core/OV_RoomInfo.h"
#include "engine/engine.h"

// Lets the app fill the tables of one kind by itself, as "config.json" in its data folder says. For a person it only
// keeps the room service connected.
class AIGameController : public Script {
public:
    static AIGameController* instance() { return sceneSingleton<AIGameController>(); }

    void GetNextCredentials(std::string& nextUsername, std::string& nextPassword, std::string& nextDeviceID);
    bool AIShouldQuit();  // enough people sit at the bot's table

    inline static thread_local ControllerType startsAs = ControllerType::Player;  // set before the scene is loaded
    ControllerType controllerType = startsAs;
    int numPlayersToCheckIn = 2;   // joins while the players of its rooms, modulo 5, are fewer
    int numPlayersToCheckOut = 3;  // leaves a room of more
    double bundle_code = 0;
    bool use_multiple_account = false;  // another one for each table
    std::string strUsername, strPassword;
    std::vector<std::string> usernames, passwords, device_ids;
    int curUserIndex = 0;
    GameType gameType = GameType::Tamrel;
    EnvironmentType environmentType = EnvironmentType::Yangon;
    bool bHasDisconnected = false;  // the room service was down at the last count

    void RoomInfoUpdated(bool);
    void SetupRoomInfos();
    Routine JoinRoomBehaviour();
    void PlayerReconnectToPhoton();
    Routine ReconnectBehaviour();
    void ResetJoinRoom();
    Routine ParseConfig();
    void Accompany(const std::string& room, const Properties&);  // goes there, whatever is played for what

    void created() override;
    void enabled() override;

private:
    Routine topUp(const char* what, std::int64_t amount);

    std::vector<OV_RoomInfo> itemsList;
    OV_RoomInfo roomInfo;
    bool bJoiningRoom = false;
    int reconnectCount = 0;
    std::string calledTo;  // the room of the current join; empty: any of its tier
};

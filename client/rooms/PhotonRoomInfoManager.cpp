#include "client/rooms/PhotonRoomInfoManager.h"

SCRIPT(PhotonRoomInfoManager, Script)

void PhotonRoomInfoManager::InitialiseCardGameScripts() { NOT_BUILT(); }
void PhotonRoomInfoManager::RemoveCardGameScripts() { NOT_BUILT(); }
void PhotonRoomInfoManager::AssignBetText() { NOT_BUILT(); }
void PhotonRoomInfoManager::ParseAllRoomsInfo() { NOT_BUILT(); }
int PhotonRoomInfoManager::GetPlayersCount(GameType, EnvironmentType) { NOT_BUILT({}); }
int PhotonRoomInfoManager::GetPlayersCount(GameType) { NOT_BUILT({}); }
void PhotonRoomInfoManager::RespondRequestToJoin(const std::string&, const std::string&, bool) { NOT_BUILT(); }
void PhotonRoomInfoManager::RequestToJoinRPC(std::string, std::string, std::string) { NOT_BUILT(); }
void PhotonRoomInfoManager::RespondRequestToJoinRPC(std::string, std::string, bool) { NOT_BUILT(); }
void PhotonRoomInfoManager::started() { NOT_BUILT(); }

#include "client/rooms/RoomInfoManager.h"

SCRIPT(RoomInfoManager, Script)

void RoomInfoManager::JoinRandomRoom(EnvironmentType, bool, std::int64_t) { NOT_BUILT(); }
void RoomInfoManager::CreatePrivateRoom(GameType, const std::string&, bool, int, const std::string&) { NOT_BUILT(); }
void RoomInfoManager::JoinRoom(const std::string&) { NOT_BUILT(); }
void RoomInfoManager::onFailedJoinRandomRoom(bool) { NOT_BUILT(); }
void RoomInfoManager::onCreatedRoom(bool) { NOT_BUILT(); }
Routine RoomInfoManager::LoadGame() {
    notBuilt(__PRETTY_FUNCTION__);
    co_return;
}
void RoomInfoManager::enabled() { NOT_BUILT(); }
void RoomInfoManager::disabled() { NOT_BUILT(); }

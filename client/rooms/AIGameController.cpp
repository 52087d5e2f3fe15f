#include "client/rooms/AIGameController.h"

SCRIPT(AIGameController, Script)

void AIGameController::GetNextCredentials(std::string&, std::string&, std::string&) { NOT_BUILT(); }
bool AIGameController::AIShouldQuit() { NOT_BUILT({}); }
void AIGameController::RoomInfoUpdated(bool) { NOT_BUILT(); }
void AIGameController::SetupRoomInfos() { NOT_BUILT(); }
Routine AIGameController::JoinRoomBehaviour() {
    notBuilt(__PRETTY_FUNCTION__);
    co_return;
}
void AIGameController::PlayerReconnectToPhoton() { NOT_BUILT(); }
Routine AIGameController::ReconnectBehaviour() {
    notBuilt(__PRETTY_FUNCTION__);
    co_return;
}
void AIGameController::ResetJoinRoom() { NOT_BUILT(); }
Routine AIGameController::ParseConfig() {
    notBuilt(__PRETTY_FUNCTION__);
    co_return;
}
void AIGameController::created() { NOT_BUILT(); }
void AIGameController::enabled() { NOT_BUILT(); }
void AIGameController::disabled() { NOT_BUILT(); }

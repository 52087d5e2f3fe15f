/*
 * Counts the players in the listed rooms and attaches or removes the table manager that fits the
 * current game. A timer rebuilds the counts from the room list and announces them, and the
 * GetPlayersCount methods only read the last result. The table manager is attached on entering a
 * game, given the bet text, and made to write its bank before it is destroyed. Requests to join
 * arrive as remote calls and open a box at the player they are meant for.
 */
#include "client/rooms/PhotonRoomInfoManager.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/account/PlayerUtility.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/rooms/Box_RequestJoin.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/callers.h"
#include "client/text/FontSelector.h"
#include "client/ui/Messenger.h"

SCRIPT(PhotonRoomInfoManager, Script, txtTotalBet, RequestToJoinRPC, RespondRequestToJoinRPC)

void PhotonRoomInfoManager::created() { OV_Events::onPlayerRefresh += {this, &PhotonRoomInfoManager::onPlayerRefresh}; }
void PhotonRoomInfoManager::onPlayerRefresh(bool) { PlayerUtility::ReturnStakes(); }

void PhotonRoomInfoManager::started() {
    rooms().mayCall = mayCall;
    callEvery(5, 5, [this] { ParseAllRoomsInfo(); });
}

// ---- the table manager

bool PhotonRoomInfoManager::HasTable(GameType game) { return Type::find(::game(game).manager) != nullptr; }

// A former table manager goes first, so that two never serve one table. The new one is found by
// the name the game gives for it.
void PhotonRoomInfoManager::InitialiseCardGameScripts() {
    RemoveCardGameScripts();
    // A game without rounds of its own keeps its players waiting.
    const Type* type = Type::find(game().manager);
    if (!type) type = &typeOf<PhotonNetworkManager>();
    // The cast holds only if the type named by the game derives from PhotonNetworkManager.
    tableManager = static_cast<PhotonNetworkManager*>(&object().attach(type->make(), *type));
    GlobalVariables::bInGame = true;
    AssignBetText();
}

void PhotonRoomInfoManager::RemoveCardGameScripts() {
    GlobalVariables::bInGame = false;
    if (!tableManager) return;
    // The bank's property lags behind its moves, so it is written while the manager still exists.
    tableManager->WriteBankMoney();
    tableManager->destroy();
}

void PhotonRoomInfoManager::AssignBetText() {
    if (auto* table = PhotonNetworkManager::instance()) table->txtTotalBet = txtTotalBet;
}

// ---- how many play

void PhotonRoomInfoManager::ParseAllRoomsInfo() {
    dataTable.clear();
    totalPlayers = 0;
    for (auto& room : rooms().roomList()) {
        const auto environment = PhotonUtility::ParseString(room.properties, RoomKey::Environment);
        const auto build = std::int64_t(PhotonUtility::ParseDouble(room.properties, RoomKey::VersionCode));
        // Rooms of the same kind add up: two with 3 and 4 players give one entry of 7.
        dataTable[{PhotonUtility::GetGameType(room.properties), environment, RoomKey::BetType(room), build}] +=
            room.players;
        totalPlayers += room.players;
    }
    totalRooms = int(rooms().roomList().size());
    Messenger<bool>::Invoke("RoomInfoUpdated", true);
}

static std::int64_t ownBuild() { return std::int64_t(the<OV_Config>().curBundleVersion); }

template <class Test>
int PhotonRoomInfoManager::count(GameType type, Test isMeant) {
    int count = 0;
    // Players in rooms of another build are left out here, though totalPlayers includes them.
    for (auto& [kind, players] : dataTable)
        if (kind.game == type && kind.build == ownBuild() && isMeant(kind)) count += players;
    return count;
}
int PhotonRoomInfoManager::GetPlayersCount(GameType type, EnvironmentType environmentType, std::string_view money) {
    return count(type, [&](auto& kind) {
        // An empty money matches every kind of bet.
        return kind.environment == nameOf(environmentType) && (money.empty() || kind.money == money);
    });
}
int PhotonRoomInfoManager::GetPlayersCount(GameType type) {
    return count(type, [](auto&) { return true; });
}

// ---- requests to join

void PhotonRoomInfoManager::RespondRequestToJoin(const std::string& sender_player_id,
                                                 const std::string& receiver_player_id, bool status) {
    if (auto* view = object().get<NetObjectView>())
        send<&PhotonRoomInfoManager::RespondRequestToJoinRPC>(*view, Targets::all, sender_player_id, receiver_player_id,
                                                              status);
}
// The box covers what its reader may have to decide: so it comes once from each, and names who asks.
void PhotonRoomInfoManager::RequestToJoinRPC(std::string sender_name, std::string, std::string receiver_player_id) {
    if (receiver_player_id != GlobalVariables::Player().my_id) return;
    if (const auto& by = rooms().caller; by && by != rooms().me()) {
        // The insert fails for an account that has asked before, so a second request opens no box.
        if (OV_User::IsBlocked(by->userId) || !askedToJoin.insert(by->userId).second) return;
        // The name the room knows replaces the one sent along.
        sender_name = by->nickName;
    }
    the<Box_RequestJoin>().Show(translated("{0} requested to join to your room.", {sender_name}));
}
void PhotonRoomInfoManager::RespondRequestToJoinRPC(std::string, std::string, bool) {}

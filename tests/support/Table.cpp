/*
 * Signs in several phones, connects them to the room service and seats them, so that a test can
 * begin at a table. What touches a client runs through does() on the phone's own thread;
 * connects() and sits() then hold the test until the answer shows. A phone must be in the lobby
 * before it joins, which the constructor sees to.
 */
#include "tests/support/Table.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/RoomInfoManager.h"
#include "online/backend/Accounts.h"

Table::Table(int players, GameType game) : game_(game) {
    for (int i = 0; i < players; ++i) {
        // A deque leaves the earlier phones where they are as it grows, so references from
        // operator[] stay good.
        phones_.emplace_back(stage);
        phones_.back().does([] { OV_Auth::LoginAsGuest({}).letGo(); });
    }
    // Nobody waits for the logins above, so this second gives all of them time together: 20 slices
    // of 50 ms.
    waits(1);
    for (int i = 0; i < players; ++i) connects(i);
    for (auto& phone : phones_) phone.settlesIn();
}

void Table::connects(int i) {
    phones_[i].does([] { MenuPhotonNetworkManager::instance()->Connect(); });
    phones_[i].waitsUntil([] { return rooms().state() == RoomClient::State::InLobby; });
}

void Table::joins(int i) {
    phones_[i].does([this] { join(game_); });
}

void Table::join(GameType game) {
    GlobalVariables::gameType = game;
    GlobalVariables::bIsCoins = true;
    GlobalVariables::MinBetAmount = 100;
    PhotonRoomInfoManager::instance()->InitialiseCardGameScripts();
    GlobalVariables::environment = EnvironmentType::Yangon;
    RoomInfoManager::instance()->JoinRandomRoom(GlobalVariables::environment, false,
                                                game == GameType::Tamrel_AllIns ? 5000 : 300);
}

void Table::lays(int i, std::int64_t coins) {
    const auto player = phones_[i].player().my_id;
    Accounts(stage.services.backEnd).layOnTable(player, "credits", coins);
}

// Outside a room this is -1, which lets sits() wait for 0 or more.
static int ownSeat() {
    const auto& mine = rooms().me()->properties;
    return rooms().inRoom() ? PhotonUtility::ParseInt(mine, PlayerKey::SlotIndex) : -1;
}

// Both ends count: sits(0, 2) seats three phones, sits(2, 2) one.
void Table::sits(int first, int last) {
    for (int i = first; i <= last; ++i) {
        joins(i);
        phones_[i].waitsUntil([] { return ownSeat() >= 0; });
    }
}

int Table::seat(int i) { return phones_[i].does(ownSeat); }
std::string Table::room(int i) {
    return phones_[i].does([] { return rooms().name(); });
}
int Table::people(int i) {
    return phones_[i].does([] { return int(rooms().players().size()); });
}
bool Table::isMaster(int i) {
    return phones_[i].does([] { return rooms().isMaster(); });
}

/*
 * Gives out seats one at a time and answers who sits where. A client without a seat keeps asking,
 * the master queues the requests and grants the first, and the client named in the grant picks the
 * lowest free seat, writes its properties and confirms, which lets the master grant the next.
 * Because only one grant is open at a time, two clients do not normally pick the same seat. A
 * player's own SlotIndex is what counts; the room's Slots list is rebuilt from it by SyncSlots.
 */
#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCardManager.h"
#include "client/catalogue/OV_Avater.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/rooms/Box_WaitingNextRound.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/AvaterManager.h"
#include "client/ui/SoundManager.h"

static constexpr int numSeats = 6;

// -1 also for someone who has not told yet.
static int seatOf(const Player& player) {
    return player->properties.contains(PlayerKey::SlotIndex) ? PlayerKey::SlotIndex(player) : -1;
}

// ---- the handshake

void PhotonNetworkManager::SendRequestAssignAvater() {
    if (!bAvaterAssigned && view)
        send<&PhotonNetworkManager::RequestAssignAvaterRPC>(*view, Targets::master, rooms().me()->userId);
}

void PhotonNetworkManager::RequestAssignAvaterRPC(std::string userID) {
    ResetIdleTime();
    auto& queue = avaterAssignRequests;
    // Requests come every second, so one that is already waiting is not queued again.
    if (rooms().isMaster() && std::find(queue.begin(), queue.end(), userID) == queue.end()) queue.push_back(userID);
}

void PhotonNetworkManager::RespondAvaterAssignRequests() {
    if (!view || !rooms().isMaster()) return;
    // The loop only passes over requests that have lapsed; the first valid one is granted and ends
    // it.
    while (!bAssigningAvater && !avaterAssignRequests.empty()) {
        const auto userID = avaterAssignRequests.front();
        avaterAssignRequests.pop_front();
        const auto player = GetPhotonPlayerFromUserID(userID);
        if (!player || seatOf(player) >= 0) continue;  // has left, or asked again while it sat down

        bAssigningAvater = true;  // before the call: the master's own answer comes within it
        grantedUserID = userID;
        // If the grant is not confirmed within five seconds, the lock opens and the next in the
        // queue has his turn.
        grantLock = callLater(5, [this] { ResetAssigningAvater(); });
        tellAll<&PhotonNetworkManager::AssignAvaterRPC>(userID);
        return;
    }
}

void PhotonNetworkManager::ResetAssigningAvater() {
    bAssigningAvater = false;
    // A timer left running could release the grant of whoever comes next.
    cancelCall(grantLock);
}

void PhotonNetworkManager::AvaterAssignedRPC(std::string userID) {
    ResetIdleTime();
    // A confirmation that comes after its grant has expired must not release somebody else's.
    if (userID == grantedUserID) ResetAssigningAvater();
}

void PhotonNetworkManager::AssignAvaterRPC(std::string userID) {
    ResetIdleTime();
    // The grant goes to everybody, and only the one it names acts on it. A second grant to
    // somebody already seated is ignored.
    if (!bAvaterAssigned && userID == rooms().me()->userId) AssignAvater();
}

void PhotonNetworkManager::AssignAvater() {
    if (spawnPoints.size() < numSeats) return client().log("This table has no places for seats");
    const int seat = GetAvailableRoomSlotIndex();
    // The requests are still running at this point, so he asks again a second later.
    if (seat < 0) return;
    cancelCall(requests);
    client().log("Avater assigned at slot index : " + std::to_string(seat));
    bAvaterAssigned = true;

    const auto money = PlayerUtility::GetPlayerCreditsLeft();
    GlobalVariables::setPlayer(OV_Player::Player());
    auto& player = GlobalVariables::Player();
    const OV_Avater avater(player.avater);
    auto icon = OV_Utility::ParseString(player.images, "profile_icon_url_100");
    if (icon.empty()) icon = OV_Utility::ParseString(GlobalVariables::User().images, "profile_icon_url_100");
    // The count includes himself. The first at the table is active at once; whoever joins others
    // is inactive until the next round.
    const bool bAlone = GetNumPlayers() < 2;

    const Properties mine{
        PlayerKey::ContentURL = avater.content_url,
        PlayerKey::AvaterVersion = avater.version,
        PlayerKey::Active = bAlone,
        PlayerKey::NextRoundIn = bAlone,
        PlayerKey::Cards = "",
        PlayerKey::NumCards = 0,
        PlayerKey::CurBetMoney = 0,
        PlayerKey::TotalBetMoney = 0,
        PlayerKey::FacebookID = player.fb_id,
        PlayerKey::ProfileIconURL = icon,
        PlayerKey::Role = player.role,
        PlayerKey::UserID = player.user_id,
        PlayerKey::PlayerID = player.my_id,
        PlayerKey::SlotIndex = seat,
        PlayerKey::Money = money,
        PlayerKey::Ready = true,
        PlayerKey::JoinedGame = true,
    };
    // Written before the confirmation below: the next player picks his seat by the SlotIndex of
    // the others and has to find this one.
    rooms().write(rooms().me(), mine);

    auto& anchor = *spawnPoints[seat];
    // Seats 0 to 2 use one prefab and seats 3 to 5 the other.
    auto& spawned = rooms().spawn(seat < 3 ? "Avater01" : "Avater02", anchor.rect.position);
    spawned.object().putInto(anchor);
    the<AvaterManager>().InitialiseAvaters();
    // Frees the master for the next request, so it comes after the seat has been written and the
    // avatar spawned.
    if (view) send<&PhotonNetworkManager::AvaterAssignedRPC>(*view, Targets::master, rooms().me()->userId);

    the<AvaterCardManager>().ResetCardProperties();
    client().log(bAlone ? "Game not started yet!" : "Game ready to start");
    if (!bAlone)
        ShowWaitingNextRound();
    else
        the<Box_WaitingNextRound>().Hide();
    if (game().bBanker)
        AssignDealerFirstTime(bAlone || rooms().isMaster());  // company may be quicker than the first seat

    the<SoundManager>().PlaySFX(SFXType::SFX_VoiceOver_WishLucky);
}

void PhotonNetworkManager::ShowWaitingNextRound() { the<Box_WaitingNextRound>().Show(); }

// ---- the room's list of taken seats

// Seats are granted one after the other, so whoever is there has told which one is his. The list lags behind leavers.
int PhotonNetworkManager::GetAvailableRoomSlotIndex() {
    if (!rooms().inRoom()) return -1;
    auto slots = RoomKey::Slots();
    auto& players = rooms().players();
    for (int seat = 0; seat < int(slots.size()); ++seat) {
        // Goes by what the players say and not by the list. If the list still marks seat 0 but its
        // player has left, 0 is free. His own old entry does not count against him.
        const auto sitsThere = [&](const Player& p) { return p != rooms().me() && seatOf(p) == seat; };
        if (std::any_of(players.begin(), players.end(), sitsThere)) continue;
        slots[seat] = true;
        rooms().write({RoomKey::Slots = slots});
        return seat;
    }
    return -1;
}

void PhotonNetworkManager::SyncSlots() {
    if (!rooms().isMaster()) return;
    // Built from nothing each time, which also clears marks that leavers left behind. Players on
    // seats 0 and 4 give true, false, false, false, true, false.
    std::vector<bool> slots(numSeats);
    for (auto& player : GetSeatedPlayers())
        if (seatOf(player) < numSeats) slots[seatOf(player)] = true;
    rooms().write({RoomKey::Slots = slots});
}

void PhotonNetworkManager::RemovePlayerFromSlot(int index) {
    if (!rooms().properties().contains(RoomKey::Slots)) return;
    auto slots = RoomKey::Slots();
    // A leaver without a seat arrives here as -1.
    if (index < 0 || index >= int(slots.size())) return;
    slots[index] = false;
    rooms().write({RoomKey::Slots = slots});
}

void PhotonNetworkManager::RemoveAvaterFromSlotRPC(int slot_index) {
    ResetIdleTime();
    the<AvaterManager>().RemoveAvater(slot_index);
}

// ---- who sits where

std::vector<Player> PhotonNetworkManager::GetSortedPlayerList() { return PhotonUtility::GetSortedPlayersBySlotIndex(); }

std::vector<Player> PhotonNetworkManager::GetSeatedPlayers() {
    auto seated = GetSortedPlayerList();
    // Those still waiting for a seat are dropped; the order of the rest is kept.
    std::erase_if(seated, [](const Player& p) { return seatOf(p) < 0; });
    return seated;
}

Player PhotonNetworkManager::GetFirstPlayer() {
    const auto seated = GetSeatedPlayers();
    if (!seated.empty()) return seated.front();
    // Before anybody sits, the first in the room stands in; null comes back only from an empty
    // room.
    return rooms().players().empty() ? nullptr : rooms().players().front();
}

Player PhotonNetworkManager::GetPhotonPlayerFromSlot(int slotIndex) {
    return PhotonUtility::GetPhotonPlayerFromSlotIndex(slotIndex);
}

int PhotonNetworkManager::GetNextSlotIndexFromIndex(int curSlotIndex) {
    const auto seated = GetSeatedPlayers();
    // The next higher taken seat, or the lowest one after the last. With 0, 2 and 5 taken, 2 leads
    // to 5 and 5 back to 0. Somebody sitting alone gets his own seat back, and an empty table
    // gives -1.
    for (auto& player : seated)
        if (seatOf(player) > curSlotIndex) return seatOf(player);
    return seated.empty() ? -1 : seatOf(seated.front());
}

int PhotonNetworkManager::GetNextSlotIndex(const Player& curDealer) {
    auto& seats = the<AvaterManager>();
    if (!curDealer) return 0;
    int next = 0, taken = 0;
    for (std::size_t i = 0; i < seats.avaters.size(); ++i) {
        auto* avater = seats.avaters[i].get();
        if (!avater || !avater->myPlayer()) continue;
        ++taken;
        if (avater->myPlayer()->userId == curDealer->userId) next = int(i) + 1;
    }
    return next < taken ? next : 0;
}

Player PhotonNetworkManager::GetPhotonPlayerFromUserID(const std::string& userID) { return rooms().playerOf(userID); }

Player PhotonNetworkManager::GetOtherPlayer(const Player& myPlayer) {
    // Null stands for this client's own player. If there is nobody else, the same player is
    // returned, so callers have to compare before they take him for another.
    const auto& one = myPlayer ? myPlayer : rooms().me();
    for (auto& player : rooms().players())
        if (player->userId != one->userId) return player;
    return one;
}

Player PhotonNetworkManager::GetDealerPlayer() {
    const auto dealer = GetPhotonPlayerFromUserID(RoomKey::CurDealer());
    // With no dealer named, or one who is no longer in the room, the master takes his place.
    return dealer ? dealer : rooms().master();
}

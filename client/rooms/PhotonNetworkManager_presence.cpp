/*
 * Deals with players who come, go, are sent away or put the app in the background. When somebody
 * leaves, VacateSeat frees his seat and settles with him on the client that hears of it, while
 * announcements and the winding down of the round are left to the master's client. With one player
 * or none left, CheckPlayersDelay resets the table and goes on to RestartGame or ExitToMenu. What
 * the others must know, such as pauses and the master's ID, stands in the room's properties, so it
 * outlives the client that wrote it.
 */
#include "client/account/PlayerUtility.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Box_MasterClientChanged.h"
#include "client/rooms/Box_PlayerConnected.h"
#include "client/rooms/Box_WaitingPlayers.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Photon_Events.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_Pause.h"
#include "client/text/Localisation.h"
#include "client/ui/Box_Message.h"
#include "client/ui/Notices.h"

// ---- somebody comes

void PhotonNetworkManager::onPlayerJoined(const Player& player) {
    // One client announces him to all; if each did so, the box would come up once for every
    // player.
    if (rooms().isMaster()) {
        Photon_Events::FireOnPhotonPlayerConnectedEvent(player);
        tellAll<&PhotonNetworkManager::ShowConnectedBoxRPC>(player->nickName);
    }
    the<AvaterManager>().InitialiseAvaters();
}

void PhotonNetworkManager::ShowConnectedBoxRPC(std::string name) {
    if (name == rooms().me()->nickName) return;  // he knows
    the<Box_PlayerConnected>().Show(name + " " + translated("ID_Connected"));
}

// ---- somebody goes

// The table folds for whom it says that he is away. Who has gone has no entry. Others may write theirs meanwhile, and
// he may be back when this is tried again: so he is asked each time.
static void tellOfPause(const Player& whose, const std::function<bool()>& isAway = {}) {
    // All pauses share one property, so the write names the value it was built on. If somebody
    // else wrote in between, it is refused, and the table is read and changed anew. A refusal with
    // the value unchanged is not tried again, as it would only repeat itself.
    const auto standing = [] { return valueAt(rooms().properties(), RoomKey::Pausetable); };
    const auto before = standing();
    auto pauses = PhotonUtility::GetRoomTable(RoomKey::Pausetable);
    // With isAway the entry is set to its answer; without it the entry is erased, and nothing is
    // written if there was none.
    if (isAway)
        pauses[whose->userId] = isAway();
    else if (pauses.erase(whose->userId) == 0)
        return;
    rooms().write({RoomKey::Pausetable = pauses.dump()}, {{RoomKey::Pausetable, before}}, [=](bool taken) {
        if (!taken && standing() != before) tellOfPause(whose, isAway);
    });
}

int PhotonNetworkManager::VacateSeat(const Player& leaver) {
    // -1 stands for a leaver who never told of a seat; RemovePlayerFromSlot ignores it.
    const int seat = leaver->properties.contains(PlayerKey::SlotIndex)
                         ? PhotonUtility::ParseInt(leaver->properties, PlayerKey::SlotIndex)
                         : -1;
    the<AvaterManager>().RemoveAvater(seat);
    RemovePlayerFromSlot(seat);
    payLeaver(leaver);
    if (!game().bBanker) leavers.push_back(leaver);  // his hand may have won already
    // He can no longer confirm his seat, so the grant is released now instead of after its five
    // seconds.
    if (leaver->userId == grantedUserID) ResetAssigningAvater();
    if (rooms().isMaster()) tellOfPause(leaver);
    return seat;
}

void PhotonNetworkManager::TellOfLeaver(const Player& leaver, int seat) {
    if (seat >= 0) tellAll<&PhotonNetworkManager::RemoveAvaterFromSlotRPC>(seat);
    Photon_Events::FireOnPhotonPlayerDisconnectedEvent(leaver);
    tellAll<&PhotonNetworkManager::ShowDisconnectedBoxRPC>(leaver->nickName);
}

void PhotonNetworkManager::onPlayerLeft(const Player& player) {
    // Comes before ResetPlayerProperties, which overwrites the SlotIndex that VacateSeat reads.
    VacateSeat(player);
    if (rooms().isMaster()) {
        Photon_Events::FireOnPhotonPlayerDisconnectedEvent(player);
        tellAll<&PhotonNetworkManager::ShowDisconnectedBoxRPC>(player->nickName);
        if (GetNumPlayers() <= 1) {
            rooms().write({RoomKey::CurDealer = ""});
            if (RoomKey::RoundCompleted()) {
                CheckPlayersDelay();
            } else {
                // The refund gets half a second's start, because CheckPlayersDelay sets BankMoney
                // to 0 along with the rest of the room.
                RefundRemainingMoney("");
                callLater(0.5, [this] { CheckPlayersDelay(); });
            }
        }
        ResetPlayerProperties(player);
    }
    the<AvaterManager>().InitialiseAvaters();
}

// The text brings its own blank.
void PhotonNetworkManager::ShowDisconnectedBoxRPC(std::string name) {
    the<Box_PlayerConnected>().Show(name + translated("ID_LeftTheRoom"));
}

// ---- the table has emptied

void PhotonNetworkManager::CheckPlayersDelay() {
    ResetPlayerRoundProperties();
    Stake::settled();
    ResetRoomProperties(true);
    // A room that is still open waits for new company; a closed one is left.
    run(rooms().open() ? RestartGame() : ExitToMenu());
    // Finished is not among the properties that ResetPlayerRoundProperties writes.
    rooms().write(rooms().me(), {PlayerKey::Finished = false});
}

Routine PhotonNetworkManager::RestartGame() {
    HideRoundBoxes();
    co_await seconds(0.6);
    the<Box_WaitingPlayers>().Show();
    ResetPlayerRoundProperties();
    if (game().bBanker) AssignDealerFirstTime(true);  // as when he came alone
    // Begins a new wait, which also ends one that may still be running.
    run(CheckPlayers());
}

Routine PhotonNetworkManager::ExitToMenu() {
    co_await seconds(0.6);
    LeaveTable();
}

// ---- somebody has to go

void PhotonNetworkManager::KickPlayer(const Player& playerToKick, NetObjectView* seat) {
    if (view) send<&PhotonNetworkManager::KickPlayerRPC>(*view, Targets::master, playerToKick, seat);
}

// Only the master's own client finds that a player has to go.
void PhotonNetworkManager::KickPlayerRPC(Player playertoKick, NetObjectView* seat) {
    ResetIdleTime();
    // The role may have moved on while the request was under way, so the receiver asks again
    // whether it is master.
    if (!rooms().isMaster() || !playertoKick) return;
    ClearPlayerProperties(playertoKick, PlayerKey::SlotIndex);
    if (seat) rooms().destroy(*seat);
    rooms().remove(playertoKick);
}

void PhotonNetworkManager::CloseRoomAndKickPlayers() {
    // Closed first, so that nobody comes in while the others are being sent out.
    rooms().setOpen(false);
    tellAll<&PhotonNetworkManager::CloseRoomRPC>();
}

void PhotonNetworkManager::CloseRoomRPC() {
    ResetIdleTime();
    // Stake and bank are fetched before LeaveRoom; TakeBankHome too asks for a room before it
    // touches the bank.
    TakeBackStake("room_closed_by_admin");
    TakeBackBank();
    LeaveRoom();

    if (GlobalVariables::controllerType == ControllerType::Bot) return;
    the<Box_Pause>().Hide();
    Notices::Tell("Warning!", "Room force closed by the admin. Please join another room");
}

// Who leaves others at the table loses his bank as soon as they have bet against it; until then the house returns it.
void PhotonNetworkManager::TakeBankHome() {
    if (rooms().inRoom() && GetNumActivePlayers() <= 1) TakeBackBank();
}

void PhotonNetworkManager::LeaveByChoice() {
    // Must come first: it counts players by their Active property, and the next line clears this
    // player's own.
    TakeBankHome();
    ClearPlayerProperties(rooms().me(), PlayerKey::SlotIndex);
    LeaveRoom();
}

Routine PhotonNetworkManager::QuitRoom() {
    auto& notice = the<Box_Message>();
    // The message stands for two seconds before the room is left, and LeaveRoom follows three
    // seconds later. Hiding is timed on the box itself and not on this manager.
    Notices::Message(&object(), "ID_Warning", "ID_NotEnoughTobeDealer", MessageBoxType::NO_BUTTONS, 2);
    notice.callLater(5, [&notice] { notice.Hide(); });  // this table ends before
    co_await seconds(2);
    rooms().leave();
    co_await seconds(3);
    LeaveRoom();
}

void PhotonNetworkManager::ClearPlayerProperties(const Player& player, const std::string& excludedKey) {
    if (!player || player->properties.empty()) return;
    // "none" is a special word: it gives up the seat and leaves the other properties as they are.
    if (excludedKey == "none") return rooms().write(player, {PlayerKey::SlotIndex = -1});
    PhotonUtility::ClearPlayerProperties(player, {excludedKey});
}

// ---- the app goes to the background and comes back

void PhotonNetworkManager::paused(bool away) {
    const auto& me = rooms().me();
    // lastPausedTime doubles as the flag: 0 or more means away, -1 means here. It is read when the
    // pause is written, so a repeated write tells the state of that moment.
    const auto isAway = [self = Ref(this)] { return self && self->lastPausedTime >= 0; };
    if (away) {
        client().log("Player Idling State");
        lastPausedTime = client().realNow();
        rooms().write(me, {PlayerKey::JoinedGame = false});
        if (!rooms().isMaster()) return;
        // A sleeping client cannot lead the round, so the role is passed on at once.
        ChangeMasterClient(me->userId);
        ResetIdleTime();
        tellOfPause(me, isAway);
        return;
    }
    const auto secondsAway = lastPausedTime < 0 ? 0 : int(client().realNow() - lastPausedTime);
    // Has to be cleared before tellOfPause, whose isAway reads it.
    lastPausedTime = -1;
    tellOfPause(me, isAway);
    // Fractions are cut off: after 20.9 seconds he keeps his seat, after 21 he leaves.
    if (secondsAway > 20) return LeaveRoom();
    if (bAvaterAssigned) rooms().write(me, {PlayerKey::JoinedGame = true});
}

// ---- the master's role

// The role goes to somebody who sits at the table and looks at it, if there is one.
void PhotonNetworkManager::ChangeMasterClient(const std::string& previousMasterClientID) {
    Player next;
    for (auto& player : rooms().players()) {
        if (player->userId == previousMasterClientID) continue;
        const bool bReady = PlayerKey::JoinedGame(player);
        // The first other player is kept as a stopgap until a ready one turns up. With B not ready
        // and C ready, next is B, then C, and the search ends.
        if (!next || bReady) next = player;
        if (bReady) break;
    }
    // Nobody else is here, so the role stays where it is.
    if (!next) return;
    client().log("Change master client from Photonnetworkmanager");
    rooms().write({RoomKey::MasterClientID = next->userId});
    rooms().handOver(next);
}

Player PhotonNetworkManager::GetNextMasterclientPlayer(const Player& curMasterClient) {
    // Gives back curMasterClient himself, not null, when he is alone.
    return GetOtherPlayer(curMasterClient);
}

void PhotonNetworkManager::ShowChangedMasterClientRPC(Player newMasterClient) {
    ResetIdleTime();
    the<Box_MasterClientChanged>().Show(newMasterClient);
}

// ---- how long a room is open

void PhotonNetworkManager::CheckRoomClose() {
    // Adds a minute per call, so it has to be called once a minute; counting from 0, the sixtieth
    // call reaches 3600. The count runs on other clients too, so that one which becomes master has
    // its own.
    roomElapsedTime += 60;
    if (!rooms().isMaster() || roomElapsedTime < 3600) return;
    // Keeps the closing from being written again every minute.
    if (RoomKey::IsRoomClosed()) return;
    rooms().write({RoomKey::IsRoomClosed = true});
    rooms().setOpen(false);
    rooms().setVisible(false);
}

Routine PhotonNetworkManager::MakeRoomAvailable() {
    co_await seconds(0.5);
    rooms().write({RoomKey::CanJoinRoom = true});
    co_await seconds(1);
    // From here on RespondAvaterAssignRequests may grant a seat again.
    bAssigningAvater = false;
}

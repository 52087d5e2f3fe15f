/*
 * Watches over the local player's stay at a table: it clears what he brings from another one, then
 * looks frame by frame for a lonely bot, a lost room and a round that stands still. Connection
 * callbacks go out as Photon_Events or end in a warning box, whose answer code returns through
 * onMessageBoxOKClicked and chooses between leaving and connecting again. LeaveTable only goes
 * back to the menu, while LeaveRoom first settles the bank and leaves the room.
 */
#include "client/rooms/PhotonNetworkManager.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/AIGameController.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Photon_Events.h"
#include "client/rooms/Stake.h"
#include "client/table/Box_Pause.h"
#include "client/table/InGameHUDMenu.h"
#include "client/text/FontSelector.h"
#include "client/text/Localisation.h"
#include "client/text/MyUtility.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Notices.h"
#include "online/rooms/rights.h"

SCRIPT(PhotonNetworkManager, Script, onMessageBoxOKClicked, RequestAssignAvaterRPC, AssignAvaterRPC, AvaterAssignedRPC,
       RemoveAvaterFromSlotRPC, PrepareRoundRPC, ResetIdleTimeRPC, StartTimerRPC, StopTimerRPC, GameRoundFinishedRPC,
       RestartGameRoundRPC, PlayerCheckedInRPC, SkipPlayerRPC, CheckRPC, ShowPlayersCardPointsRPC, ShowConnectedBoxRPC,
       ShowDisconnectedBoxRPC, KickPlayerRPC, CloseRoomRPC, ShowChangedMasterClientRPC, RefreshCreditsRPC,
       SyncPlayerCreditsRPC, ResetMoneyPaidRPC, DivideWinningMoneyRPC, UpdateBankMoneyRPC, RefreshBankMoneyRPC,
       AddBankMoneyRPC, AddChipsRPC, AddChipsFromPlayerRPC, RemoveChipsRPC, UpdateScoresRPC)

static bool isBot() { return GlobalVariables::controllerType == ControllerType::Bot; }

// ---- life

void PhotonNetworkManager::created() {
    the<Box_BottomBar>().Hide();
    // The room is to see an empty seat from the moment the player joins.
    ClearPlayerProperties(rooms().me(), "none");
    ResetPlayerProperties(rooms().me());
    rooms().write(rooms().me(), {{PlayerKey::WonMoney, {}}});  // at another table

    // The order of the children decides which anchor belongs to which seat, since spawnPoints is
    // indexed by seat.
    if (auto* seats = client().findByTag("AvaterSpawnpoint"))
        for (auto& anchor : seats->children()) spawnPoints.add(anchor.get());
}

void PhotonNetworkManager::eachFrame() {
    const float seconds = client().delta();
    const auto numPlayers = rooms().players().size();
    // Remembered every frame, because onDisconnected names this sum when the connection has
    // already gone.
    bankAtStake = Stake::bank();

    if (isBot()) {
        // Only an unbroken wait counts: a bot that gets company at second 299 starts again from 0.
        totalAloneTime = numPlayers < 2 ? totalAloneTime + seconds : 0;
        if (totalAloneTime > 300) {
            totalAloneTime = 0;
            LeaveTable();
        }
    }

    roomCheckTime += seconds;
    // The first check comes more than 5 seconds after creation, so a join has that long before a
    // client without a room is sent back.
    if (roomCheckTime > 5) {
        roomCheckTime = 0;
        auto& lobby = the<PhotonRoomInfoManager>();
        // Two bots that wait alone, each in a room of its own, would never meet.
        const bool bApart = lobby.totalRooms == 2 && lobby.totalPlayers <= 4;
        if (rooms().state() == RoomClient::State::Joining) Notices::Toast("ID_NoInternetConnection");
        // With 2 rooms and 4 players in the lobby's count a lone bot goes now; with 3 rooms it
        // stays until the limit of 300 above.
        if (!rooms().inRoom() || (isBot() && numPlayers <= 1 && bApart)) LeaveTable();
    }

    if (!rooms().isMaster()) return;
    idleElapsedTime = numPlayers > 1 ? idleElapsedTime + seconds : 0;  // who waits alone has no round to end
    if (idleElapsedTime < maxIdleTime) return;
    // Back to 0 before the call, or the master would ask for the end of the round again in the
    // next frame.
    idleElapsedTime = 0;
    SendGameRoundFinishedRPC();
}

void PhotonNetworkManager::destroyed() { the<Box_BottomBar>().Show(); }

// Box_Pause runs the routine, because the loading has to outlast this manager.
void PhotonNetworkManager::LeaveTable() { the<Box_Pause>().run(the<Box_Pause>().LoadMenu(1, false)); }

void PhotonNetworkManager::LeaveRoom() {
    // The bank comes before leave(): outside a room WriteBankMoney returns at once, and what waits
    // in tempBankMoney would not reach the bank.
    TakeBankHome();
    WriteBankMoney();
    rooms().leave();
    GlobalVariables::bShowAds = true;
    LeaveTable();
}

// ---- the connection

void PhotonNetworkManager::Connect() { the<MenuPhotonNetworkManager>().Connect(); }
void PhotonNetworkManager::Disconnect() { rooms().disconnect(); }
void PhotonNetworkManager::CreateNewGame(const std::string& roomName, int maxPlayer) {
    RoomOptions options;
    options.limit = maxPlayer;
    rooms().create(roomName, options);
}

// Codes that a box hands back to onMessageBoxOKClicked. Any other code, such as the -1 from
// onDisconnected, does nothing there.
enum { Leave = 2, Reconnect = 5, LeaveToo = 7 };

static void warn(PhotonNetworkManager& listener, const std::string& text, int answer) {
    Notices::Message(&listener.object(), "ID_Warning", text, MessageBoxType::OK, answer);
}

void PhotonNetworkManager::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode == Leave || returnedCode == LeaveToo) LeaveRoom();
    if (returnedCode != Reconnect) return;
    Notices::Toast("ID_Reconnecting");
    Connect();
}

// Nobody would tap a bot's box away; it leaves by itself, as it is in no room.
void PhotonNetworkManager::onConnectFailed(const std::string&) {
    if (!isBot()) warn(*this, "ID_FailedToConnectToPhoton", Leave);
}
void PhotonNetworkManager::onDisconnected(const std::string& why) {
    if (!InGameHUDMenu::instance()) return;
    // An empty reason stands for a disconnect that was not a loss: the table stays and OK connects
    // again. With a reason the table is left at once, so the box has nothing more to do and
    // answers -1.
    const bool bLost = !why.empty();
    if (bLost) LeaveTable();
    // Whoever is banned has been told why.
    if (!isBot() && !GlobalVariables::Player().is_banned)
        warn(*this,
             bankAtStake > 0 ? translated("ID_DealerDisconnected", {MyUtility::GetBankerCurrency(bankAtStake)})
                             : "ID_PhotonDisconnectedMessage",
             bLost ? -1 : Reconnect);
}

void PhotonNetworkManager::onJoinedLobby() {
    client().log("Photon network connected!");
    the<AIGameController>().bHasDisconnected = false;
    Photon_Events::FirePhotonNetworkConnectedEvent(true);
}
void PhotonNetworkManager::onCreatedRoom() { Photon_Events::FireOnCreatedRoomEvent(true); }
void PhotonNetworkManager::onJoinedRoom() { Photon_Events::FireOnJoinedRoomEvent(true); }
// The failure events pass true as well, so a listener learns the outcome from which event was
// fired and not from its argument.
void PhotonNetworkManager::onCreateFailed() { Photon_Events::FireOnFailedCreateRoomEvent(true); }
void PhotonNetworkManager::onJoinFailed() { Photon_Events::FireOnFailedJoinRoomEvent(true); }
void PhotonNetworkManager::onRandomJoinFailed() { Photon_Events::FireOnFailedJoinRandomRoomEvent(true); }
void PhotonNetworkManager::onPlayerProperties(const Player&, const Properties&) {
    // Listeners get the whole list of players and have to find out themselves who has changed.
    Photon_Events::FirePhotonPlayerPropertiesChangedEvent(rooms().players());
}

// ---- the rest

void PhotonNetworkManager::AssignTotalBetText(FontSelector* txtBet) { txtTotalBet = txtBet; }
void PhotonNetworkManager::LogPlayerProperties(const std::string& message) {
    const auto flag = [](const KeyOf<bool>& key) { return key(rooms().me()) ? "True" : "False"; };
    client().log(message + "..." + flag(PlayerKey::Active) + " : " + flag(PlayerKey::Finished));
}

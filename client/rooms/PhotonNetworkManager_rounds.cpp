/*
 * Takes a table from the first wait for players through countdown and turns to the next round. The
 * master's client decides: CheckPlayers waits for two ready players, PrepareRound starts the
 * countdown, StartRound and GoToNextPlayerTurn choose who plays, and NextRound either restarts or
 * winds down. The other clients follow the calls sent to all. How far the round has come stands in
 * the room's properties, from which onMasterChanged can pick it up when the role moves. The resets
 * differ in what they spare, so the right one matters at each step.
 */
#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Box_WaitingPlayers.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/rooms/Stake.h"
#include "client/social/MenuChatManager.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/Box_RoundRestart.h"
#include "client/text/FontSelector.h"
#include "client/ui/Notices.h"
#include "client/variants/Box_NewDealer.h"
#include "client/variants/Round.h"

static constexpr float longestWaitForASeat = 15;

// ---- the table opens

void PhotonNetworkManager::PrepareGame() {
    if (requests) return;  // this table is open already
    if (rooms().inRoom()) {
        ShowBankMoney();
        if (rooms().isMaster()) {
            rooms().write({RoomKey::MasterClientID = rooms().me()->userId});
            run(CheckPlayers());
        } else {
            // A seat left over in his properties would make RespondAvaterAssignRequests drop his
            // request as already served.
            ResetPlayerProperties(rooms().me());
        }
        the<MenuChatManager>().InformJoinRoom();
        // Asks every second until he has a seat, so a lost call or a change of master costs him
        // little.
        requests = callEvery(0, 1, [this] { SendRequestAssignAvater(); });
        // This timer and the next run on every client and ask for the master's role themselves; a
        // client that takes over therefore carries on without starting anything.
        callEvery(1, 1, [this] { RespondAvaterAssignRequests(); });
        callEvery(5, 5, [this] { SyncSlots(); });
        // Without a seat by then he tries another room. The master stays, since it is he who
        // grants the seats.
        callLater(longestWaitForASeat, [this] {
            if (!bAvaterAssigned && !rooms().isMaster()) the<RoomInfoManager>().LookElsewhere();
        });
    }
    Started();
}

// ---- waiting for players. The master's client waits for all; a master that takes over waits anew.

Routine PhotonNetworkManager::CheckPlayers() {
    // Each wait carries its own number, and a later one makes the earlier ones stop. If wait 3 is
    // asleep and a new call raises the counter to 4, it finds 3 != 4 when it wakes and ends. That
    // is why over() is asked after the sleeps: without it two waits could both prepare a round.
    const int wait = ++waiting;
    const auto over = [this, wait] { return wait != waiting || !rooms().isMaster(); };
    const auto enoughReady = [] {
        auto& players = rooms().players();
        return std::count_if(players.begin(), players.end(), [](auto& p) { return PlayerKey::JoinedGame(p); }) > 1;
    };

    // With two players ready from the start, the round is prepared after 2 + 3 + 2 = 7 seconds.
    co_await seconds(2);
    if (over()) co_return;
    if (!enoughReady()) {
        the<Box_WaitingPlayers>().Show();
        // Looks again every three seconds, with no limit, for as long as this client stays master
        // and no newer wait begins.
        while (!enoughReady()) {
            co_await seconds(3);
            if (over()) co_return;
        }
        co_await seconds(0.5);
    }
    const auto started = [] { return RoomKey::GameStarted(); };
    co_await seconds(3);
    if (over() || started()) co_return;
    the<Box_WaitingPlayers>().Hide();
    co_await seconds(2);
    // Asked once more, as a round may have started during the last two seconds.
    if (!over() && !started()) PrepareRound();
}

void PhotonNetworkManager::onRoomProperties(const Properties& changed) {
    // Only the presence of a key counts here, not its value: writing GameStarted as false has this
    // effect too.
    if (changed.contains(RoomKey::GameStarted)) offlineBankMoney = -1;
    if (changed.contains(RoomKey::RoundMoney)) Stake::settled();  // the pot has gone to somebody
    // The bank changes hands together with the dealer.
    if (changed.contains(RoomKey::CurDealer)) WriteBankMoney();
    if (changed.contains(RoomKey::BankMoney) && !game().bBanker) ShowBankMoney();  // also what somebody pays late
}

void PhotonNetworkManager::onMasterChanged(const Player&) {
    if (!rooms().isMaster()) return;
    // The room's own record of the master has to follow the role, whichever way it was lost.
    rooms().write({RoomKey::MasterClientID = rooms().me()->userId});
    // The old master's line may have been dead when they were missed.
    for (auto& leaver : leavers) payLeaver(leaver);
    if (RoomKey::RoundAwaited() && !Round::runs()) {  // an older program does not take it back when it begins one
        // The countdown on this client starts the round, unless it was over before the old master was missed, or had
        // begun before this player came.
        callLater(1, [this] {
            // All is asked again after the second: the round may have begun, the role may have
            // moved on, or the countdown may be open here and will start the round itself. A
            // second restart would then reset a round under way.
            if (RoomKey::RoundAwaited() && rooms().isMaster() && !the<Box_RoundRestart>().IsOpen()) RestartGameRound();
        });
    } else if (!bRoundEndBehaviourStarting && !RoomKey::GameStarted()) {
        // Nothing is running or ending, so the wait for players, which stopped with the old
        // master, begins anew. A round in progress falls under neither branch and is left alone.
        run(CheckPlayers());
    }
}

// ---- a round

void PhotonNetworkManager::PrepareRound() {
    // Written before the countdown, because StartRound and GoToNextPlayerTurn go by Active.
    for (auto& player : GetSeatedPlayers()) rooms().write(player, {PlayerKey::Active = true});
    tellAll<&PhotonNetworkManager::PrepareRoundRPC>();
}
void PhotonNetworkManager::PrepareRoundRPC() {
    ResetIdleTime();
    the<Box_RoundRestart>().Show();
}

void PhotonNetworkManager::StartRound() {
    const auto seated = GetSeatedPlayers();
    if (seated.empty()) return;
    // If the first seated player is not active, the second begins. With a single inactive player
    // the starter would be 1 of 1, and the round does not start.
    const std::size_t starter = PlayerKey::Active(seated[0]) ? 0 : 1;
    if (starter >= seated.size() || !view) return;
    // Both entries name the same player: one by his place in the list of seated players, the other
    // by his ID.
    rooms().write(
        {RoomKey::CurPlayerIndex = std::int32_t(starter), RoomKey::LastDecidingPlayer = seated[starter]->userId});
    client().log("Sending RPC : GameStartedRPC");
    rooms().call(*view, Targets::all, PhotonEnums::RPC::GameStartedRPC, {seated[starter]->id});
}

void PhotonNetworkManager::GoToNextPlayerTurn() {
    if (!rooms().isMaster() || !view) return;
    // Goes through the seats from the front each time and takes the first player who is active and
    // not finished. Finished must therefore be written before this is called, or the same player
    // gets another turn. With seat 0 finished, seat 2 inactive and seat 4 still to play, the turn
    // goes to seat 4.
    for (auto& player : GetSeatedPlayers()) {
        if (!PlayerKey::Active(player) || PlayerKey::Finished(player)) continue;
        const auto seat = PlayerKey::SlotIndex(player);
        client().log("Now it's a turn for " + player->nickName + " at the seat index : " + std::to_string(seat));
        // Told by the master: his phone may sleep, and never ask him.
        rooms().write({RoomKey::CurPlayer = player->userId, RoomKey::LastDecidingPlayer = player->userId});
        rooms().call(*view, Targets::all, PhotonEnums::RPC::GoToNextPlayerTurnRPC, {player->id});
        return;
    }
    client().log("All player completed their turn and now ending the session!");
    // Nobody is left to play, which is what ends the round.
    SendGameRoundFinishedRPC();
}

void PhotonNetworkManager::StartPlayerTimer() { tellAll<&PhotonNetworkManager::StartTimerRPC>(rooms().me()); }
void PhotonNetworkManager::StartTimerRPC(Player player) {
    ResetIdleTime();
    the<AvaterManager>().StartTimer(player);
}
void PhotonNetworkManager::StopTimer() { tellAll<&PhotonNetworkManager::StopTimerRPC>(rooms().me()); }
void PhotonNetworkManager::StopTimerRPC(Player player) {
    ResetIdleTime();
    the<AvaterManager>().StopTimer(player);
}

void PhotonNetworkManager::SendResetIdleTime() { tellAll<&PhotonNetworkManager::ResetIdleTimeRPC>(); }
void PhotonNetworkManager::ResetIdleTimeRPC() { ResetIdleTime(); }

// ---- its end, and the next one

void PhotonNetworkManager::SendGameRoundFinishedRPC() { tellAll<&PhotonNetworkManager::GameRoundFinishedRPC>(); }
void PhotonNetworkManager::GameRoundFinishedRPC() {
    ResetIdleTime();
    run(RoundEndBehavior());
}
// With what he has just won, which the house may not have answered yet.
bool PhotonNetworkManager::CanPlayNextRound() {
    // The win is counted after commission, since only that much will reach him. With stakesToStay
    // at 2 and a MinBetAmount of 100, 200 is enough and 199 is not. On false he is already on his
    // way out, so the caller must not go on with the round.
    const auto money = PlayerUtility::GetPlayerCreditsLeft() + WithoutCommission(PlayerKey::WonMoney(rooms().me()));
    if (money >= game().stakesToStay * GlobalVariables::MinBetAmount) return true;
    client().log("Can't play next round and now going back to menu");
    Notices::Toast("ID_NotEnoughCredits");
    LeaveTable();
    return false;
}

Routine PhotonNetworkManager::RoundEndBehavior() { co_await seconds(1); }
Routine PhotonNetworkManager::RoundEndBehaviorEarly() { co_await seconds(1); }

void PhotonNetworkManager::NextRound() {
    // Cleared before the master is asked for, because any client may take over later, and
    // onMasterChanged would not wait for players while this is set.
    bRoundEndBehaviourStarting = false;
    if (!rooms().isMaster()) return;
    rooms().write({RoomKey::RoundCompleted = true});
    PhotonUtility::MarkGameRoundAsCompleted();
    // One player alone gets the reset of an emptied table instead of a countdown.
    GetNumPlayers() < 2 ? CheckPlayersDelay() : RestartGameRound();
}

// Stands in the room at once: who tells of the countdown may have too little for the next round and leave.
void PhotonNetworkManager::AwaitRound() { rooms().write({RoomKey::GameStarted = true, RoomKey::RoundAwaited = true}); }
void PhotonNetworkManager::RestartGameRound() {
    // Written before the call, so that a new master finds the awaited round even if this client
    // goes straight afterwards.
    AwaitRound();
    tellAll<&PhotonNetworkManager::RestartGameRoundRPC>();
}
void PhotonNetworkManager::RestartGameRoundRPC() {
    ResetIdleTime();
    auto& cards = the<AvaterCardManager>();
    cards.HideAllCards();
    auto& seat = the<Box_MyAvater>();
    seat.HideDecisions();
    seat.HideDealerDecisions();
    cards.ResetCardProperties();
    // Somebody without a seat stays inactive, and neither gets a turn nor counts as a player of
    // the round.
    rooms().write(rooms().me(), {PlayerKey::Active = bAvaterAssigned, PlayerKey::Finished = false,
                                 PlayerKey::Cards = "", PlayerKey::NumCards = 0, PlayerKey::Scores = 0});
    the<Box_RoundRestart>().Show();
    // Each client clears its own cards and properties above; what belongs to the whole room is
    // reset once, by the master.
    if (!rooms().isMaster()) return;
    ResetRoundProperties();
    tellAll<&PhotonNetworkManager::RefreshBankMoneyRPC>();
}

// ---- the dealer of the banker games

void PhotonNetworkManager::AssignDealerFirstTime(bool bFirstPlayer) {
    // Who was the dealer until his line was lost has lost the bank with it.
    if (RoomKey::CurDealer() == rooms().me()->userId)
        return rooms().write({RoomKey::CurDealer = "", RoomKey::BankMoney = 0}, {},
                             [self = Ref(this), bFirstPlayer](bool) {
                                 // The second pass finds no dealer in the room and goes on to open
                                 // a bank like anybody else.
                                 if (self) self->AssignDealerFirstTime(bFirstPlayer);
                             });
    // Somebody holds the bank already, so there is only its amount to show.
    if (!RoomKey::CurDealer().empty()) return ShowBankMoney();
    if (!game().bBanker) {
        if (txtTotalBet) txtTotalBet->Text("-----");
        return;
    }
    // Ten times the lowest bet: at a MinBetAmount of 50 the bank is 500.
    const auto bank = 10 * GlobalVariables::MinBetAmount;
    if (PlayerUtility::GetPlayerCreditsLeft() < bank) {
        // Somebody who comes to a table without a bank and cannot open one has to leave; the first
        // player may stay and wait.
        if (!bFirstPlayer) return run(QuitRoom());
        return ShowBankMoney();  // there is none yet
    }
    // Runs when the payment is answered. Others could become dealer in that time, so CurDealer is
    // looked at a second time.
    const auto opened = [this, bank](bool bPaid) {
        if (!bPaid || !RoomKey::CurDealer().empty()) return;  // somebody was quicker
        AddChips(the<AvaterManager>().GetMyAvaterPosition(), bank, false);
        Stake::bankIsPlayedFor(false);
        // Bank and dealer go in one write, so nobody sees a dealer whose bank is still missing.
        rooms().write({RoomKey::BankMoney = bank, RoomKey::CurDealer = rooms().me()->userId});
        ShowBankMoney();
        the<Box_NewDealer>().Show(rooms().me());
    };
    Pay(bank, {nameOf(GlobalVariables::gameType), "banker", rooms().name()}, opened);
}

// ---- counts and scores

int PhotonNetworkManager::GetNumPlayers() { return int(rooms().players().size()); }
int PhotonNetworkManager::GetNumActivePlayers() {
    auto& players = rooms().players();
    // Counts by Active alone, so it can be lower than GetNumPlayers, which also counts those
    // waiting for the next round.
    return int(std::count_if(players.begin(), players.end(), [](auto& p) { return PlayerKey::Active(p); }));
}
void PhotonNetworkManager::MakeAllPlayersActive(bool status) {
    for (auto& player : rooms().players()) rooms().write(player, {PlayerKey::Active = status});
}
int PhotonNetworkManager::GetHighestScores() {
    // The search starts at 0, so the result is never negative.
    int highest = 0;
    for (auto& player : rooms().players())
        highest = std::max(highest, PhotonUtility::ParseInt(player->properties, PlayerKey::Scores));
    return highest;
}
std::vector<Player> PhotonNetworkManager::CalculateWinners(int highest_scores) {
    auto winners = rooms().players();
    // Works on a copy of the player list. The score alone decides: scores of 21, 18 and 21 give
    // two winners, and if the highest is 0, everybody with 0 is one. Active and Folded are not
    // asked about, so that is up to the caller.
    std::erase_if(winners, [&](const Player& p) {
        return PhotonUtility::ParseInt(p->properties, PlayerKey::Scores) != highest_scores;
    });
    return winners;
}
std::vector<Player> PhotonNetworkManager::GetWinnerList() { return CalculateWinners(GetHighestScores()); }

// ---- resets: what the others see of an empty table, a new round, an empty seat

void PhotonNetworkManager::ResetRoomProperties(bool bResetSlots) {
    // Without a room there is nothing to write to, and the call ends with a log line.
    if (!rooms().inRoom()) return client().log("You're not currently in any rooms");
    Properties empty{
        RoomKey::NumBets = 0,
        RoomKey::Debts = "",
        RoomKey::RoundDebts = "",
        RoomKey::WinnerCount = 0,
        RoomKey::BankMoney = 0,
        RoomKey::CurBetAmount = 0,
        RoomKey::MoneyRaised = false,
        RoomKey::MoneyRaisedPlayer = "",
        RoomKey::CurCardIndex = 0,
        RoomKey::GameStarted = false,
        RoomKey::RoundCompleted = true,
        RoomKey::RoundAwaited = false,
        RoomKey::IsDistributingCards = false,
        RoomKey::Cards = "",
    };
    // Only on request, since it marks all six seats as free even if somebody sits there. CurDealer
    // is not reset here; onPlayerLeft clears it separately.
    if (bResetSlots) empty[RoomKey::Slots] = std::vector<bool>(6);
    rooms().write(empty);
}

// A room that never empties would keep a hand of everybody who was there.
void PhotonNetworkManager::ResetRoundProperties() {
    Properties hands;
    // The keys are gathered first and written together, so the properties are not changed while
    // they are being walked through.
    for (auto& [key, value] : rooms().properties())
        if (key.starts_with(key::Hand)) hands[key] = Value();
    if (!hands.empty()) rooms().write(std::move(hands));
    // GameStarted and RoundAwaited are left out, as AwaitRound has just set them for the coming
    // round. BankMoney is left out too: what lies in the bank outlasts this reset.
    rooms().write({RoomKey::RoundCompleted = true, RoomKey::CurPlayerIndex = 0, RoomKey::WinnerCount = 0,
                   RoomKey::CurBetAmount = 0, RoomKey::CurCardIndex = 0, RoomKey::NumBets = 0, RoomKey::Cards = ""});
}

// What he has bet stays until he has gone: the pot may be shared out before.
void PhotonNetworkManager::ResetPlayerProperties(const Player& player) {
    // SlotIndex -1 is what makes him count as not seated, so GetSeatedPlayers passes him over.
    const Properties empty{
        PlayerKey::Name = "",         PlayerKey::VIP = false,        PlayerKey::Dealer = "",
        PlayerKey::Debt = 0,          PlayerKey::Active = false,     PlayerKey::CheckedIn = false,
        PlayerKey::Ready = false,     PlayerKey::JoinedGame = false, PlayerKey::NextRoundIn = false,
        PlayerKey::Folded = false,    PlayerKey::Finished = false,   PlayerKey::SlotIndex = -1,
        PlayerKey::Money = 0,         PlayerKey::Scores = 0,         PlayerKey::Cards = "",
        PlayerKey::NumCards = 0,      PlayerKey::CardTypes = "",     PlayerKey::CardPoints = "",
        PlayerKey::PointType01 = "",  PlayerKey::PointType02 = "",   PlayerKey::Multiple = 0,
        PlayerKey::TotalBetMoney = 0, PlayerKey::PictureURL = "",    PlayerKey::FacebookID = "",
        PlayerKey::UserID = "",       PlayerKey::Role = "",          PlayerKey::PlayerID = "",
    };
    rooms().write(player, empty);
}

void PhotonNetworkManager::ResetPlayerRoundProperties(const Player&) {
    // Writes this client's own properties, whichever player is passed in. Finished is not among
    // them and has to be reset by the caller.
    rooms().write(rooms().me(), {PlayerKey::Active = true, PlayerKey::NextRoundIn = true, PlayerKey::TotalBetMoney = 0,
                                 PlayerKey::Cards = "", PlayerKey::NumCards = 0, PlayerKey::Folded = false});
    the<AvaterCardManager>().ResetCardProperties();
}

void PhotonNetworkManager::ResetPlaceholderCards() {
    if (view) rooms().call(*view, Targets::all, PhotonEnums::RPC::ResetPlaceholderCardsRPC, {});
}

// The boxes of the games: whichever of them stand in the scene.
void PhotonNetworkManager::HideRoundBoxes() {
    for (auto* name : {"Box_TamrelRaise", "Box_CardBet", "Box_CardDecision", "Box_CardDecisionDealer", "Box_DiceBet"}) {
        // A box may be unknown to this program or absent from the scene; both give null and are
        // passed over. The cast is unchecked, so a name added to the list must belong to a HUDBox.
        auto* type = Type::find(name);
        if (auto* box = type ? client().find(*type) : nullptr) static_cast<HUDBox*>(box)->Hide();
    }
}

// ---- single steps that nobody but the idle time waits for

void PhotonNetworkManager::CheckIn(const Player& player) { tellAll<&PhotonNetworkManager::PlayerCheckedInRPC>(player); }
void PhotonNetworkManager::SkipPlayer(const Player& player) { tellAll<&PhotonNetworkManager::SkipPlayerRPC>(player); }
void PhotonNetworkManager::PlayerCheckedInRPC(Player) { ResetIdleTime(); }
void PhotonNetworkManager::SkipPlayerRPC(Player) { ResetIdleTime(); }
void PhotonNetworkManager::CheckRPC(Player) { ResetIdleTime(); }
void PhotonNetworkManager::ShowPlayersCardPointsRPC(Player curDealer, std::vector<std::string>) {
    ResetIdleTime();
    // The list of strings is not used; the points are shown from the dealer alone.
    the<AvaterCardManager>().ShowPlayerCardPoints(curDealer);
}

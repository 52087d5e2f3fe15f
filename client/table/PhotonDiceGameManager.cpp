#include "client/table/PhotonDiceGameManager.h"

#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/rooms/Box_Status.h"
#include "client/rooms/Box_WaitingNextRound.h"
#include "client/rooms/Photon_Events.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_DiceBet.h"
#include "client/table/Box_PlayerScore.h"
#include "client/table/DiceManager.h"
#include "client/text/Localisation.h"
#include "client/ui/SoundManager.h"
#include "client/variants/Round.h"

SCRIPT(PhotonDiceGameManager, PhotonNetworkManager, GameStartedRPC, RollDiceRPC, RollDiceEndedRPC,
       GoToNextPlayerTurnRPC)

static constexpr std::size_t numDice = 3;

static void hideRollBox() { the<Box_DiceBet>().Hide(); }
static std::vector<Player> activePlayers() {
    auto players = rooms().players();
    std::erase_if(players, [](auto& player) { return !PlayerKey::Active(player); });
    return players;
}

// ---- a round starts

void PhotonDiceGameManager::GameStartedRPC(Player startingPlayer) {
    ResetIdleTime();
    ++roundCount;
    leavers.clear();
    bRoundEndBehaviourStarting = false;
    if (GetNumPlayers() < 2) return hideRollBox();
    const auto& me = rooms().me();
    rooms().write(me, {PlayerKey::Scores = 0});  // until now they tell who has won, should the master have been lost
    if (rooms().isMaster()) rooms().write({RoomKey::RoundCompleted = false, RoomKey::IsDistributingCards = false});
    if (startingPlayer == me) {
        client().log(std::string("Is Starting player active : ") +
                     (PlayerKey::Active(startingPlayer) ? "True" : "False"));
        OpenTurn();
    }
    if (bAvaterAssigned && PlayerKey::Active(me)) PayStake();
    if (rooms().isMaster()) callLater(2, [this] { UpdateBankMoney(); });
}

// The stake is seen to be paid at once.
void PhotonDiceGameManager::PayStake() {
    the<Box_WaitingNextRound>().Hide();  // who sat down during the countdown plays at once
    const auto stake = GlobalVariables::MinBetAmount;
    PayIntoPot(stake, {nameOf(GlobalVariables::gameType), rooms().name()});
    rooms().write(rooms().me(), {PlayerKey::Money = PlayerUtility::GetPlayerCreditsLeft()});
    OV_Events::FirePlayerRefreshEvent(true);
    AddChips(the<AvaterManager>().GetMyAvaterPosition(), stake, false);
}

// Who has not paid can't win. If it is his turn, he throws all the same, and the turn goes on from there.
void PhotonDiceGameManager::FoldHand() { rooms().write(rooms().me(), {PlayerKey::Active = false}); }

// ---- a turn

void PhotonDiceGameManager::GoToNextPlayerTurnRPC(Player player) {
    ResetIdleTime();
    if (player == rooms().me()) OpenTurn();
}

void PhotonDiceGameManager::OpenTurn() {
    StartPlayerTimer();
    rooms().write(rooms().me(), {PlayerKey::Finished = true});
    the<Box_DiceBet>().Show(1.f);
}

void PhotonDiceGameManager::RollDice() {
    const auto& me = rooms().me();
    // The button and the end of the time may come together.
    if (!view || RoomKey::IsDistributingCards() || RoomKey::LastDecidingPlayer() != me->userId) return;
    std::vector<Vec3> rotations;
    const auto angle = [] { return static_cast<float>(client().randomInt(0, 180)); };
    for (std::size_t i = 0; i < numDice; ++i) {
        const float x = angle(), y = angle(), z = angle();
        rotations.emplace_back(x, y, z);
    }
    the<AvaterManager>().StopTimer(me);
    rooms().write({RoomKey::IsDistributingCards = true});
    rooms().write(me, {PlayerKey::Finished = true});
    tellAll<&PhotonDiceGameManager::RollDiceRPC>(me, rotations);
}

void PhotonDiceGameManager::RollDiceRPC(Player player, std::vector<Vec3> rotations) {
    if (!player || rotations.size() != numDice) return;
    ResetIdleTime();
    unseenThrow.clear();
    // The master reads the dice also when it does not play.
    if (!PlayerKey::Active(rooms().me()) && !rooms().isMaster()) {
        unseenThrow = std::move(rotations);
        return;
    }
    the<SoundManager>().PlaySFX(SFXType::SFX_DiceRolling);
    the<Box_Status>().Show(translated("ID_PlayerIsRolling", {player->nickName}));
    the<DiceManager>().RollDices(rotations);
}

void PhotonDiceGameManager::RollDiceEnded(int scores) {
    if (!rooms().isMaster() || !view || !RoomKey::IsDistributingCards()) return;
    const auto roller = GetPhotonPlayerFromUserID(RoomKey::LastDecidingPlayer());
    tellAll<&PhotonDiceGameManager::RollDiceEndedRPC>(roller, scores, the<DiceManager>().GetRotations());
    rooms().write({RoomKey::IsDistributingCards = false});
    rooms().write({RoomKey::LastDecidingPlayer = ""});
}

void PhotonDiceGameManager::RollDiceEndedRPC(Player curPlayer, int scores, std::vector<Vec3> rotations) {
    ResetIdleTime();
    if (curPlayer) {
        if (curPlayer == rooms().me()) {
            rooms().write(curPlayer, {PlayerKey::Scores = scores});
            the<AvaterManager>().ShowAvaterScores(scores);
        }
        the<Box_PlayerScore>().Show(curPlayer->nickName, scores);
    }
    the<DiceManager>().SetRotations(rotations);
    run(RollDiceEndBehaviors(curPlayer, scores));
}

Routine PhotonDiceGameManager::RollDiceEndBehaviors(Player, int) {
    co_await seconds(1);
    the<DiceManager>().FadeOutDices();
    co_await seconds(1);
    the<DiceManager>().ResetDices();
    co_await seconds(0.5);
    // Whoever is the master by then passes the turn on.
    const int round = roundCount;
    while (round == roundCount && Round::runs() && RoomKey::LastDecidingPlayer().empty()) {
        if (rooms().isMaster()) {
            GoToNextPlayerTurn();
            co_return;
        }
        co_await seconds(0.5);
    }
}

// ---- the end of a round

static std::vector<Player> best(std::vector<Player> players) {
    int highest = 0;
    for (auto& player : players) highest = std::max(highest, PlayerKey::Scores(player));
    std::erase_if(players, [&](auto& player) { return PlayerKey::Scores(player) != highest; });
    return players;
}

// A phone that slept may come to the end of a round when the next one runs: that one's pot is not to be shared.
Routine PhotonDiceGameManager::RoundEndBehavior() {
    const bool bPlayed = PlayerKey::Active(rooms().me());
    if (!bPlayed) the<Box_WaitingNextRound>().Hide();
    if (!bPlayed && !rooms().isMaster()) co_return;
    if (std::exchange(bRoundEndBehaviourStarting, true)) co_return;

    co_await seconds(1);
    if (!bRoundEndBehaviourStarting) co_return;
    const auto winners = best(activePlayers());
    for (auto& winner : winners) client().log("Winner : " + winner->nickName);
    client().log("Number of winners : " + std::to_string(winners.size()));
    SharePot(winners);
    TakeUnclaimedPot();
    if (bPlayed) the<AvaterManager>().CalculateWinLost(winners);
    co_await seconds(2);
    if (!bRoundEndBehaviourStarting) co_return;
    if (bPlayed) rooms().write(rooms().me(), {PlayerKey::Active = true, PlayerKey::Finished = false});
    NextRound();
}

// ---- somebody leaves

void PhotonDiceGameManager::onPlayerLeft(const Player& player) { run(DisconnectedPlayerBehavior(player)); }

Routine PhotonDiceGameManager::DisconnectedPlayerBehavior(Player leaver) {
    const int seat = VacateSeat(leaver);
    if (!rooms().isMaster() || !view) co_return;
    Photon_Events::FireOnPhotonPlayerDisconnectedEvent(leaver);
    if (seat >= 0) tellAll<&PhotonNetworkManager::RemoveAvaterFromSlotRPC>(seat);
    co_await seconds(1);
    tellAll<&PhotonNetworkManager::ShowDisconnectedBoxRPC>(leaver->nickName);
    rooms().write({RoomKey::MasterClientID = rooms().me()->userId});
    co_await seconds(1);

    const auto left = activePlayers();
    client().log("Active Players left : " + std::to_string(left.size()));
    if (bRoundEndBehaviourStarting) co_return;  // which looks who is left
    if (left.size() < 2) {
        if (Stake::pot() > 0) SharePot(left);
        TakeUnclaimedPot();
        the<AvaterManager>().CalculateWinLost(left);
        hideRollBox();
        callLater(1.5, [this] { CheckPlayersDelay(); });
        co_return;
    }
    // A master whose line was dead has not passed on the turn of who had gone before it.
    const auto asked = RoomKey::LastDecidingPlayer();
    const bool bGone = leaver->userId == asked || (!asked.empty() && !GetPhotonPlayerFromUserID(asked));
    if (Round::runs() && !RoomKey::IsDistributingCards() && bGone) GoToNextPlayerTurn();
    ClearPlayerProperties(leaver, PlayerKey::SlotIndex);
}

// The old master may have been lost when everybody had thrown.
void PhotonDiceGameManager::FinishRound() {
    const auto players = activePlayers();
    const bool bThrown = std::ranges::all_of(players, [](auto& player) { return PlayerKey::Scores(player) > 0; });
    if (rooms().isMaster() && Round::runs() && !bRoundEndBehaviourStarting && bThrown) SendGameRoundFinishedRPC();
}

// The dice may lie there already, and the old master has not told what it reads.
void PhotonDiceGameManager::onMasterChanged(const Player& master) {
    PhotonNetworkManager::onMasterChanged(master);
    if (!rooms().isMaster()) return;
    if (!RoomKey::IsDistributingCards()) {
        callLater(1, [this] { FinishRound(); });
        return;
    }
    auto& dice = the<DiceManager>();
    if (!unseenThrow.empty())
        dice.RollDices(std::exchange(unseenThrow, {}));
    else if (dice.diceEndedCount > 2)
        RollDiceEnded(dice.totalScore);
}

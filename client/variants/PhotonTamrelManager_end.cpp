// The end of a round: the showdown, or the last one who has not folded. Every client shows it for itself.
#include <algorithm>

#include "client/cards/AvaterCardManager.h"
#include "client/cards/CardsTexasManager.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Box_WaitingNextRound.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_Winner.h"
#include "client/text/FontSelector.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/PhotonTamrelManager.h"
#include "client/variants/Round.h"

// ---- what both ends share

bool PhotonTamrelManager::BeginRoundEnd() {
    if (bRoundEndBehaviourStarting) return false;
    bRoundEndBehaviourStarting = true;
    cancelCall(guardReset);
    guardReset = callLater(25, [this] { ResetRoundEndBehaviour(); });  // in case the routine fails
    if (rooms().isMaster()) rooms().write({RoomKey::RoundCompleted = true, RoomKey::IsDistributingCards = false});
    // All others may have folded while he is still asked.
    if (auto& question = the<Box_TamrelRaise>(); question.IsAsked()) question.Hide();
    return true;
}

void PhotonTamrelManager::JoinNextRound() {
    ResetIdleTime();
    if (rooms().isMaster()) rooms().write({RoomKey::GameStarted = false});
    the<Box_WaitingNextRound>().Hide();
    rooms().write(rooms().me(), {PlayerKey::Active = bAvaterAssigned, PlayerKey::NextRoundIn = bAvaterAssigned});
}

void PhotonTamrelManager::ClearCards() {
    if (auto* community = CardsTexasManager::instance(); community && GlobalVariables::gameType == GameType::TexasPoker)
        community->HideCardPoints();
    the<AvaterCardManager>().HideAllCards();
    if (rooms().isMaster()) PhotonUtility::MarkGameRoundAsCompleted();
}

Routine PhotonTamrelManager::FinishRound(float delay) {
    if (txtTotalBet) txtTotalBet->Text("");
    curCardIndex = 0;
    if (rooms().isMaster() && !RoomKey::GameStarted()) {  // who slept over the end may wake in the next countdown
        ResetRoomProperties(false);
        co_await seconds(delay);
        if (GetNumPlayers() < 2)
            CheckPlayersDelay();
        else if (rooms().isMaster())
            RestartGameRound();
    }
    ResetRoundEndBehaviour();
}

// ---- the showdown

// Another hand was better, and has won less: it had not bet as much.
static bool wonBeside(const std::vector<PokerHandComparer>& ranked, std::int64_t result) {
    const auto mine = std::ranges::find(ranked, rooms().me()->userId, &PokerHandComparer::userID);
    return result > 0 && mine != ranked.end() && ranked.front().IsWon(*mine);
}

void PhotonTamrelManager::GameRoundFinishedRPC() {
    JoinNextRound();
    PhotonCardgameManager::GameRoundFinishedRPC();
}

Routine PhotonTamrelManager::RoundEndBehavior() {
    if (!BeginRoundEnd()) co_return;
    client().log("Round End behavior");
    const int round = roundCount;  // a phone that has slept may wake up in the next one
    const auto& me = rooms().me();
    auto& rows = the<AvaterCardManager>();
    auto& seats = the<AvaterManager>();
    const bool bPlayed = Photon_Extensions::GetNumCards(me) > 0, bShows = bPlayed && !PlayerKey::Folded(me);
    rooms().write(me, {PlayerKey::NumCards = 0});
    std::string label;
    if (bShows) {
        rows.ShowAllCardPoints();
        rows.ShowActiveCards();
        label = rows.GetFinalScoresString(GlobalVariables::gameType, true);
    }
    co_await seconds(2.5);
    if (bShows) seats.ShowAvaterFinalScores(label);
    co_await seconds(3);
    const auto ranked = rows.CalculateWinnersTamrel();
    const auto winner = ranked.empty() ? nullptr : GetPhotonPlayerFromUserID(ranked.front().userID);
    const auto result = OwnResult(PartsOfPot(ranked));  // while the bets still lie there
    co_await seconds(0.5);
    if (round != roundCount) co_return;
    if (bShows) wonBeside(ranked, result) ? seats.CalculateWinLost({me}) : seats.CalculateWinLostTamrel(ranked);
    PayShowdown(ranked);
    GlobalVariables::nextHighestHandPlayer = GetNextHighestHandPlayer();
    if (bShows) TellResult(winner, result);
    co_await seconds(3.5);
    ClearCards();
    co_await seconds(1);
    ResetPlaceholderCardsRPC();
    co_await seconds(1);
    the<Box_Winner>().Show(winner, bPlayed ? result : 0);
    co_await seconds(6);
    co_await PayLate(round, ranked);
    if (round != roundCount) co_return;
    co_await FinishRound(1);
}

// Should the master have been lost at the first time, the next one pays, or the one after him. Each is missed after
// eight seconds.
Routine PhotonTamrelManager::PayLate(int round, std::vector<PokerHandComparer> ranked) {
    for (int i = 0; i < 16 && Stake::pot() > 0 && !rooms().isMaster(); ++i) co_await seconds(1);
    if (round != roundCount) co_return;
    PayShowdown(ranked);
    TakeUnclaimedPot();
}

void PhotonTamrelManager::PayShowdown(const std::vector<PokerHandComparer>& ranked) {
    if (Stake::pot() > 0) AddWinningMoney(ranked);
}

// For the list of last games. Who has folded has told of it then.
void PhotonTamrelManager::TellResult(const Player& winner, std::int64_t result) {
    const auto& me = rooms().me();
    const auto other = isLocal(winner) ? GlobalVariables::nextHighestHandPlayer : winner;
    PhotonUtility::AddGameEvent(me, other ? other : me, std::abs(result), result > 0, "game_round");
}

Player PhotonTamrelManager::GetNextHighestHandPlayer() {
    auto best = rooms().me();
    int highest = 100;
    for (auto& player : rooms().players()) {
        const int scores = PlayerKey::Scores(player);
        if (isLocal(player) || !PlayerKey::Active(player) || scores < highest) continue;
        highest = scores;
        best = player;
    }
    return best;
}

// ---- all the others have folded

void PhotonTamrelManager::GameRoundFinishedEarlyRPC(Player winner) {
    JoinNextRound();
    run(RoundEndEarly(winner));
}

Routine PhotonTamrelManager::RoundEndEarly(Player winner) {
    if (!BeginRoundEnd()) co_return;
    client().log("Round End early behavior");
    const int round = roundCount;
    co_await seconds(0.4);   // the last bets arrive
    PokerHandComparer last;  // nobody else has a hand to show
    if (winner) last.userID = winner->userId;
    const auto result = OwnResult(PartsOfPot({last}), false);
    co_await seconds(0.1);
    if (round != roundCount) co_return;
    const bool bWins = winner && winner->present;
    if (bWins) AwardPot(winner);  // now: he may go before it has flown to him
    const bool bPlayed = isLocal(winner) || Photon_Extensions::GetNumCards(rooms().me()) > 0;
    if (bPlayed) the<AvaterManager>().CalculateWinLost({winner}, -1);
    co_await seconds(2);
    if (round != roundCount) co_return;
    if (isLocal(winner)) {
        const auto& me = rooms().me();
        PhotonUtility::AddFoldGameEvent(me, me, result, true, "dealer_fold");
        RefundRemainingMoney("");
    }
    co_await seconds(2);
    ClearCards();
    co_await seconds(1);
    if (round != roundCount) co_return;
    ResetPlaceholderCardsRPC();
    co_await PayLate(round, std::vector(bWins ? 1 : 0, last));
    if (round != roundCount) co_return;
    client().log("Early round ended  and RestartGameRound ");
    co_await FinishRound(1.5);
}

// Drawing and standing, and the bets before the deal, in the games against a dealer.
#include <algorithm>

#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/Box_RoundRestart.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"

static int ownScores() { return the<AvaterCardManager>().GetCurrentScores(GlobalVariables::gameType, true); }

// Reports by return value whether the hand may stand, which takes a higher score from a player
// than from the dealer: with 15 in the games other than ShanKoeMee the dealer may stand (15 > 14),
// while a player may not (15 > 15 fails). Outside ShanKoeMee bFinished is set to true or left as
// it was, so the caller has to give it a value first.
bool PhotonCardgameManager::CanKeepCard(bool& bFinished) {
    const int scores = ownScores();
    if (GlobalVariables::gameType == GameType::ShanKoeMee) {
        bFinished = false;
        return scores > (IsDealer() ? 2 : 3);
    }
    if (scores == 0 || scores >= 21) bFinished = true;  // dead, or nothing can be better
    return scores > (IsDealer() ? 14 : 15);
}

void PhotonCardgameManager::DrawCard(const Player& player) { run(DrawCardBehavior(player)); }
// Finished is what the end of the drawing is judged by, so it is written to the room before the
// others are told.
void PhotonCardgameManager::Check(const Player& player) {
    rooms().write(player, {PlayerKey::Finished = true});
    tellAll<&PhotonNetworkManager::CheckRPC>(player);
}

// Until the hands are shown.
bool PhotonCardgameManager::IsDrawing() const { return Round::runs() && !bRoundEndBehaviourStarting; }

// With new time to decide; without a timer nobody would answer for a silent dealer.
void PhotonCardgameManager::AskAgain() {
    // An early call takes Active away from a player, so a question that was still on its way to
    // him ends here.
    if (!IsDrawing() || !PlayerKey::Active(rooms().me())) return;
    StartPlayerTimer();
    the<Box_MyAvater>().ShowDecisions();
}

// All draw at the same time, so the place in the deck is taken first.
Routine PhotonCardgameManager::DrawCardBehavior(Player player) {
    // Counts the card that is about to come: with two cards in hand this is 3, whatever NumCards
    // says after the waits below.
    const int held = PlayerKey::NumCards(player) + 1;  // on a slow line the card comes later than the next question
    answer<std::int64_t> taken([this](auto done) { ChangeRoomNumber(RoomKey::CurCardIndex, 1, done); });
    const auto index = co_await taken;
    // The hands may have been shown, or this player called, while the room was answering. The
    // place in the deck stays taken then, and its card is dealt to nobody.
    if (!IsDrawing() || !PlayerKey::Active(player)) co_return;
    SerialiseCards();
    // An index beyond the deck deals no card, but the routine goes on, so the player is still
    // asked again or checked and the round does not hang on him.
    if (view && index >= 0 && index < std::ssize(cardsWthType))
        tellAll<&PhotonCardgameManager::CardDrawRPC>(player, nameOf(cardsWthType[index]));
    co_await seconds(1);

    // In ShanKoeMee a hand of two takes one card at most: held is then 3, bMore is false and the
    // draw ends in Check.
    bool bMore = GlobalVariables::gameType != GameType::ShanKoeMee || held <= 2;
    if (GlobalVariables::gameType == GameType::Blackjack) {
        const int scores = ownScores();
        if (held > 4) {
            client().log("5 card scores : " + std::to_string(scores));
            // With five cards and at least two others still in, this player's round ends at once
            // and the rest play on. With only one other left he just checks, and the normal end of
            // the round settles both.
            if (GetNumActivePlayers() > 2) {
                run(RoundEndBehaviorEarly());
                co_return;
            }
            bMore = false;
        } else if (scores > 21) {
            co_await seconds(2);
            bMore = false;
        }
    }
    co_await seconds(bMore ? 2.5 : 2);
    bMore ? AskAgain() : Check(player);
}

// ---- the dealer calls those who have drawn, the best first

Routine PhotonCardgameManager::CallThreeCards(Player player) {
    // The scores have to be up to date before the sort below, which orders the calls by them.
    CalculateScores();
    auto called = rooms().players();
    // Leaves the caller himself out, and everybody who still has no more than his first two cards.
    std::erase_if(called, [&](auto& p) { return p == player || PlayerKey::NumCards(p) <= 2; });
    std::ranges::stable_sort(called, SortByScoreHelper());
    for (auto& one : called) {
        if (view) send<&PhotonCardgameManager::CallEarlyRPC>(*view, one, player);
        co_await seconds(2);
    }
    run(ShowDicisionBoxLater());
}

Routine PhotonCardgameManager::ShowDicisionBoxLater() {
    co_await seconds(4);
    // Anybody active besides the dealer still has a hand to be played, so the dealer decides
    // again. The wait gives the player called last time to take himself out of this count.
    if (GetNumActivePlayers() > 1) {
        AskAgain();
        co_return;
    }
    // Hands of people who have left are settled at the end of the round.
    if (!leavers.empty()) co_return Check(rooms().me());
    ResetRoundProperties();
    co_await seconds(1);
    RestartGameRound();
}

void PhotonCardgameManager::CallEarlyRPC(Player dealer) {
    ResetIdleTime();
    run(CallThreeCardsBehaviors(dealer));
}
// Only a pause here; PhotonShanKoeMeeManager overrides it with the showing and settling of the
// called hand.
Routine PhotonCardgameManager::CallThreeCardsBehaviors(Player) { co_await seconds(1); }

// ---- the bets. The dealer's client counts them.

void PhotonCardgameManager::ShowCardBetRPC(Player dealer) {
    ResetIdleTime();
    // The flags and both timers belong to one round of bets. A timer left over from the last one
    // would close or restart this one too early.
    bPlaceBetCompleted = bStartPlaceBet = bPlacingBet = false;
    tempBet = 0;
    the<Box_RoundRestart>().Hide();
    cancelCall(betCheck);
    cancelCall(betEnd);
    if (isLocal(dealer)) {
        // Only the dealer's client watches for a table where nobody bets: after 20 seconds without
        // a bet the round starts over.
        betCheck = callLater(20, [this] { CheckCardBet(); });
    } else if (PlayerKey::Active(rooms().me())) {
        the<AvaterManager>().ShowPlaceBet();
    }
}

void PhotonCardgameManager::CheckCardBet() {
    if (bPlaceBetCompleted || RoomKey::NumBets() > 0) return;
    client().log("CheckCardBet_RestartGameRoundRPC");
    bPlaceBetCompleted = true;
    RestartGameRound();
}

void PhotonCardgameManager::PlayerBetPlaced(const Player& player, std::int64_t amount) {
    tellAll<&PhotonCardgameManager::BetPlacedRPC>(player, amount);
}

// Everybody hears of the bet, but only the dealer's client goes past the check below, so each bet
// is counted once. What comes after the betting was closed is ignored.
void PhotonCardgameManager::BetPlacedRPC(Player player, std::int64_t amount) {
    ResetIdleTime();
    if (!IsDealer() || bPlaceBetCompleted) return;
    if (amount > 0) Stake::bankIsPlayedFor();
    // The first message opens a window of 15 seconds and later ones do not extend it, so a player
    // who never answers cannot hold up the deal.
    if (!std::exchange(bStartPlaceBet, true)) betEnd = callLater(15, [this] { MakePlaceBetCompleted(); });
    if (amount < 0) {
        if (!bPlacingBet) run(CheckPlaceBet());
    } else if (bPlacingBet) {
        // While a count is being written, further bets are gathered in tempBet and go to the room
        // in one step. If three players bet within two seconds, the first writes 1, the other two
        // make tempBet 2, and CheckPlaceBet raises NumBets to 3.
        ++tempBet;
    } else {
        IncreaseBetCount(player, 1);
    }
}

void PhotonCardgameManager::IncreaseBetCount(const Player&, int amount) {
    bPlacingBet = true;
    tempBet = 0;
    const auto count = PhotonUtility::IncreaseRoomProperties(RoomKey::NumBets, amount);
    client().log("Increasing Bet Count and num bet is : " + std::to_string(count));
    run(CheckPlaceBet());
}

Routine PhotonCardgameManager::CheckPlaceBet() {
    co_await seconds(2);
    bPlacingBet = false;
    if (bPlaceBetCompleted) co_return;
    // The gathered bets are taken and set to zero together, so a later check cannot add them
    // again.
    const int came = std::exchange(tempBet, 0), players = GetNumActivePlayers();
    const int bets = came ? PhotonUtility::IncreaseRoomProperties(RoomKey::NumBets, came) : RoomKey::NumBets();
    client().log("Num Bets : " + std::to_string(bets));
    client().log("numActivePlayer : " + std::to_string(players));
    // The dealer is active but does not bet: with four active players three bets are enough to
    // deal.
    if (bets >= players - 1) MakePlaceBetCompleted();
}

// Looks at the stakes themselves instead of the count, so the deal need not wait for the timer
// when the last player without a bet is gone. bStartPlaceBet is set only on the dealer's client,
// which keeps the others from closing the bets.
void PhotonCardgameManager::StopWaitingForBet() {
    const bool bWaits = std::ranges::any_of(rooms().players(), [this](auto& player) {
        return !isLocal(player) && PlayerKey::Active(player) && PlayerKey::CurBetMoney(player) <= 0;
    });
    if (bStartPlaceBet && !bWaits) MakePlaceBetCompleted();
}

void PhotonCardgameManager::MakePlaceBetCompleted() {
    client().log(std::string("MakePlaceBetCompleted : ") + (bPlaceBetCompleted ? "True" : "False"));
    // The timer, the count and StopWaitingForBet can all arrive here. The first one closes the
    // bets, and the others must not deal a second time.
    if (std::exchange(bPlaceBetCompleted, true)) return;
    bStartPlaceBet = false;
    GetNumActivePlayers() > 1 ? run(DistributeCards()) : RestartGameRound();
}

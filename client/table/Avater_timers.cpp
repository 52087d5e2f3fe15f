// The time a player has, and what the seat decides when it is over.
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Box_PlayerConnected.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/Avater.h"
#include "client/table/Box_DiceBet.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/SpeechBubble.h"
#include "client/text/Localisation.h"
#include "client/ui/UI_ProgressBar.h"
#include "client/variants/Box_CardBet.h"
#include "client/variants/Box_CardDecision.h"
#include "client/variants/Box_CardDecisionDealer.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/PhotonTamrelManager.h"

static constexpr float turnSeconds = 12, betSeconds = 15;
// Shorter absences leave the timer to run on; from four seconds on, the return counts as time
// over.
static constexpr std::chrono::seconds longPause{4};

// A new timer takes the place of one that still runs.
void Avater::runTimer(float seconds, void (Avater::*end)()) {
    bProgressShowing = true;
    progressBar->SetAmount(0);
    // Without this the old timer would go on beside the new one and reach its own end as well.
    progressBar->object().cancelTweens();
    // The tween belongs to the progress bar's object, which is why `StopTimer` cancels it there
    // and thereby also drops the call to `end`.
    progressBar->object()
        .tweenValue(0, 1, seconds, [this](float amount) { onProgressUpdate(amount); })
        .then([this, end] { (this->*end)(); });
}

void Avater::StartTimer(bool bRemote) {
    // Without a player nothing starts and nobody is told.
    if (!_myPlayer) return;
    runTimer(turnSeconds, &Avater::onProgressComplete);
    if (bRemote) {
        Bubble().ShowTurn();
        return;
    }
    the<Box_MyAvater>().StartTimer(turnSeconds, false);
    tellOthers<&Avater::StartTimerRPC>();
}

void Avater::PlaceBet(bool bRemote) {
    if (!_myPlayer) return;
    runTimer(betSeconds, &Avater::onPlaceBetProgressComplete);
    if (bRemote) return;
    the<Box_MyAvater>().StartTimer(betSeconds, true);
    tellOthers<&Avater::PlaceBetRPC>();
}

void Avater::StopTimer(bool bRemote) {
    // Needs no player, so a seat can still be cleared after its player has gone.
    bProgressShowing = false;
    progressBar->object().cancelTweens();
    progressBar->SetAmount(0);
    if (bRemote) return;
    the<Box_MyAvater>().StopTimer();
    tellOthers<&Avater::StopTimerRPC>();
}

void Avater::onProgressUpdate(float amount) { progressBar->SetAmount(amount); }

// Else the question would just vanish.
static void sayTimeIsUp() {
    if (TableQuestion::IsAnyAsked()) the<Box_PlayerConnected>().Show(translated("ID_TimeIsUp"));
}

void Avater::onProgressComplete() {
    // Each client runs this timer, but only the owner's copy speaks up and decides.
    if (isOwner()) sayTimeIsUp();
    // Has to come before `StopTimer`, because rolling is refused once `bProgressShowing` is off.
    if (game().bDice) RollTheDice();
    if (game().bPoker || game().bBanker) AutoDecideRound();
    // On the owner's copy the argument is false, so the box stops and the others are told; any
    // other copy just stops its own bar.
    StopTimer(!isOwner());
}

void Avater::onPlaceBetProgressComplete() {
    if (isOwner()) sayTimeIsUp();
    if (game().bBanker) AutoDecidePlaceBet();
    StopTimer(!isOwner());
}

void Avater::RollTheDice() {
    if (!isLocal() || !bProgressShowing) return;
    the<Box_DiceBet>().onRoll();
}

void Avater::AutoDecideRound() {
    if (!isOwner()) return;
    // Poker folds when time is up. A banker game goes on to the bet or card decision instead.
    if (!game().bPoker) return AutoDecidePlaceBet();
    the<Box_TamrelRaise>().onFold();
}

void Avater::AutoDecidePlaceBet() {
    if (!isOwner()) return;
    // An open bet box is answered with a fold and nothing else. Otherwise both decision boxes get
    // their default answer, a check for one and a call of all for the other.
    if (auto& box = the<Box_CardBet>(); box.bActive) return box.onFold();
    the<Box_CardDecision>().onCheck();
    the<Box_CardDecisionDealer>().onCallAll();
}

// ---- the app was away

// Who is all in, for example, has nothing more to decide.
bool Avater::playsThisRound() const {
    // All the conditions have to hold: a started round, an active player who has not folded and
    // holds cards. Poker also asks whether a decision is still due; other games skip that
    // question.
    return RoomKey::GameStarted() && PlayerKey::Active(_myPlayer) && !PlayerKey::Folded(_myPlayer) &&
           !PlayerKey::Cards(_myPlayer).empty() && (!game().bPoker || PhotonTamrelManager::HasToDecide());
}

void Avater::paused(bool away) {
    const auto now = client().utc();
    if (away) {
        pausedTime = now;
        return;
    }
    // Comes before the length is tested, so even a short absence resets the idle time while a
    // timer runs.
    if (auto* table = PhotonNetworkManager::instance(); table && bProgressShowing) table->SendResetIdleTime();
    // Back after three seconds, the player can still decide; after five, the time-out is carried
    // out below.
    if (now - pausedTime < longPause) return;
    // The owner's copy acts only if a timer runs or the player is still in the round. Other copies
    // come here regardless, where it mainly clears their bars.
    if (bProgressShowing || !isOwner() || playsThisRound()) onProgressComplete();
}

Routine Avater::AutokickBehavior(Player playerToKick) {
    co_await seconds(3);
    auto* table = PhotonNetworkManager::instance();
    // Tested after the wait and not before, since the room's master or the table can change within
    // those three seconds.
    if (!table || !rooms().isMaster() || !playerToKick) co_return;
    const auto last = RoomKey::LastDecidingPlayer();
    // Whoever has decided in the meantime is no longer the last deciding player and stays in the
    // room.
    if (rooms().playerOf(last) == playerToKick) table->KickPlayer(playerToKick, view);
}

// ---- from the owner

void Avater::StartTimerRPC() { StartTimer(true); }
// With `bRemote` on, the seat runs its own bar for the same time, so no progress has to be sent.
void Avater::PlaceBetRPC() { PlaceBet(true); }
void Avater::StopTimerRPC() { StopTimer(true); }
